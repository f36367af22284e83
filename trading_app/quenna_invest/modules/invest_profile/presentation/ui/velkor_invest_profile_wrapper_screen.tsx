import { Outlet } from '~/platform/router/router_view';
import { Provide, useHolder } from '~/platform/use_holder';
import { VelkorInvestProfileCubit } from '~/trading_app/quenna_invest/modules/invest_profile/presentation/cubit/velkor_invest_profile_cubit';

/** The pages on which a client's investor profile is shown, and made anew. */
export function VelkorInvestProfileWrapperScreen() {
  const cubit = useHolder(() => new VelkorInvestProfileCubit());
  return (
    <Provide holders={[cubit]}>
      <Outlet />
    </Provide>
  );
}

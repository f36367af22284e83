import { Outlet } from '~/platform/router/router_view';
import { Provide, useHolder } from '~/platform/use_holder';
import { VelkorOpenAccountCubit } from '~/trading_app/quenna_invest/modules/create_account_new/presentation/cubit/velkor_open_account_cubit';

/** Leads someone who has a login to an account. */
export function VelkorOpenAccountScreen() {
  const cubit = useHolder(() => new VelkorOpenAccountCubit());
  return (
    <Provide holders={[cubit]}>
      <Outlet />
    </Provide>
  );
}

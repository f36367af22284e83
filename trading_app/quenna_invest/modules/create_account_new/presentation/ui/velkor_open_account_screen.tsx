import { Outlet } from '~/platform/router/router_view';
import { Provide, useHolder } from '~/platform/use_holder';
import { VelkorOpenAccountCubit } from '~/trading_app/quenna_invest/modules/create_account_new/presentation/cubit/velkor_open_account_cubit';

/** Opens an account at the home broker for someone who has a login. */
export function VelkorOpenAccountScreen() {
  const cubit = useHolder(() => new VelkorOpenAccountCubit());
  return (
    <Provide holders={[cubit]}>
      <Outlet />
    </Provide>
  );
}

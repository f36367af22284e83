import { Outlet } from '~/platform/router/router_view';
import { Provide, useHolder } from '~/platform/use_holder';
import { OpenAccountCubit } from '~/trading_app/modules/open_account/presentation/cubits/open_account_cubit';

/** Holds the pages together on which a client opens an account at the partner broker. */
export function OpenAccountScreenWrapper() {
  const cubit = useHolder(() => new OpenAccountCubit());
  return (
    <Provide holders={[cubit]}>
      <Outlet />
    </Provide>
  );
}

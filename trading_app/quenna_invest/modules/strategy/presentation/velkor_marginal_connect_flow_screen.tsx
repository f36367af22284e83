import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { Outlet, useRouter } from '~/platform/router/router_view';
import { Provide, useHolder, useReaction } from '~/platform/use_holder';
import { MarginalCubit } from './marginal_cubit';

/** The pages that connect margin trading to an account. They are popped with true once that is done. */
export function VelkorMarginalConnectFlowScreen({ account }: { account: AccountModel }) {
  const router = useRouter();
  const cubit = useHolder(() => new MarginalCubit(account));
  useReaction(
    cubit,
    ({ isConnected }) => isConnected,
    () => void router.pop(true),
  );
  return (
    <Provide holders={[cubit]}>
      <Outlet />
    </Provide>
  );
}

import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import type { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { Outlet } from '~/platform/router/router_view';
import { Provide, useHolder } from '~/platform/use_holder';
import { StrategyConnectCubit } from './strategy_connect_cubit';

/** The pages on which an account begins to follow a strategy. */
export function VelkorStrategyConnectFlowScreen({ strategy, account }: Connection) {
  const cubit = useHolder(() => new StrategyConnectCubit(strategy, account));
  return (
    <Provide holders={[cubit]}>
      <Outlet />
    </Provide>
  );
}

interface Connection {
  strategy: StrategyModel;
  account: AccountModel;
}

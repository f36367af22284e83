import { CoreL10n } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { sl } from '~/platform/locator';
import type { PageRouter } from '~/platform/router/page_router';
import type { RouteKind, RouteValue } from '~/platform/router/route';
import { ConnectedStrategiesBloc } from '~/trading_app/modules/strategy/presentation/connected_strategies/connected_strategies_bloc';
import {
  ResultRoute,
  VelkorHomeRoute,
  VelkorStrategiesRoute,
  VelkorTopUpWrapperRoute,
} from '~/trading_app/navigation/routes';
import styles from './connection_result.module.css';
import {
  type Shortage,
  type StrategyConnectCubit,
  type StrategyConnectState,
  stillNeeded,
} from './strategy_connect_cubit';

type Connection = Pick<StrategyConnectCubit, 'account' | 'strategy'>;

/** Ends the flow at a tab, which shows the new connection. */
async function leave(router: PageRouter, tab: RouteKind): Promise<void> {
  void sl(ConnectedStrategiesBloc).get();
  await router.navigate(tab());
}

/** Tells how the connection of an account to a strategy ended, and what it still takes. */
export function connectionResult(
  outcome: NonNullable<StrategyConnectState['outcome']>,
  connection: Connection,
): RouteValue {
  const messages = CoreL10n.current;
  const ending = {
    canPop: false,
    onDefaultButtonPressed: (router: PageRouter) => void leave(router, VelkorStrategiesRoute),
  };
  if ('failure' in outcome) {
    const { error: title, back: defaultButtonTitle } = messages;
    return ResultRoute({ ...ending, status: 'fail', title, subtitle: outcome.failure, defaultButtonTitle });
  }
  const subtitle = stillNeeded(outcome, connection.strategy);
  const success = { ...ending, status: 'success', title: messages.readyPortfolioConnected, subtitle } as const;
  const { shortage } = outcome;
  if (shortage === null) return ResultRoute({ ...success, defaultButtonTitle: messages.understand });
  return ResultRoute({
    ...success,
    buttons: (router) => (
      <div className={styles.buttons}>
        <AppButton
          text={messages.topUpToActivatePortfolio}
          onPressed={() => void topUp(router, shortage, connection)}
        />
        <AppButton look="ghost" text={messages.backToMain} onPressed={() => void leave(router, VelkorHomeRoute)} />
      </div>
    ),
  });
}

async function topUp(router: PageRouter, { topUpInDrams }: Shortage, { account }: Connection): Promise<void> {
  await leave(router, VelkorHomeRoute);
  const amount = topUpInDrams === null ? {} : { amount: topUpInDrams };
  void router.push(VelkorTopUpWrapperRoute({ account, accounts: [account], ...amount }));
}

import { bodyOf, empty, type RoutesFor } from '../backend.ts';
import { textIn } from '../languages.ts';
import { itemBy } from '../lookup.ts';
import { page } from '../paging.ts';
import { valuation } from '../world/accounts.ts';
import type { Client, Portfolio } from '../world/client.ts';
import { now } from '../world/dates.ts';
import { checkFollowing, isTopUpNeeded, startFollowing, stopFollowing } from '../world/following.ts';
import { round } from '../world/random.ts';
import type { World } from '../world/world.ts';
import { accountOf } from './accounts.ts';
import { strategyOf } from './strategies.ts';

export function writePortfolio(world: World, client: Client, portfolio: Portfolio) {
  const { account, strategy, startingValue, startedAt } = portfolio;
  const { value } = valuation(account, world.market);
  return {
    portfolioId: portfolio.portfolioId,
    userId: client.userId,
    userLogin: `+${client.phone}`,
    accountId: account.accountId,
    account: account.code,
    status: portfolio.status,
    statusId: portfolio.status === 'Active' ? 1 : 3,
    strategyId: strategy.strategyId,
    strategyName: textIn(client.culture, strategy.name),
    message: null,
    timestamp: startedAt,
    updateDate: now(),
    activateDate: startedAt,
    limitValue: 0,
    limitPercent: 100,
    followAccuracy: 96.4,
    similarity: 94.8,
    startingValue: round(startingValue),
    value: round(value),
    profitLoss: round(value - startingValue),
    profitLossPct: startingValue === 0 ? 0 : round((value / startingValue - 1) * 100),
    autofollow: portfolio.autofollow,
    topUpNeeded: isTopUpNeeded(world, portfolio),
  };
}

interface StartRequest {
  readonly strategyid: number;
  readonly accountid: number;
  readonly autofollow: boolean;
}

interface CheckRequest {
  readonly strategyId: number;
  readonly accountId: number;
  readonly skipServiceCheck: boolean;
}

export const portfolioRoutes = (world: World): RoutesFor<Client> => ({
  'GET /cloud/portfolios': (request, client) => {
    const query = request.url.searchParams;
    const strategyId = query.get('strategyid');
    const found = client.portfolios.filter(
      ({ status, strategy }) =>
        status.toLowerCase() === (query.get('status') ?? 'active') &&
        (strategyId === null || String(strategy.strategyId) === strategyId),
    );
    return page(
      request,
      found.map((portfolio) => writePortfolio(world, client, portfolio)),
    );
  },

  'POST /cloud/portfolios/start': (request, client) => {
    const { strategyid, accountid, autofollow = false } = bodyOf<StartRequest>(request);
    startFollowing(world, client, strategyOf(strategyid), accountOf(client, accountid), autofollow);
    return empty();
  },

  'POST /cloud/portfolios/check': (request, client) => {
    const { strategyId, accountId, skipServiceCheck = false } = bodyOf<CheckRequest>(request);
    const account = accountId === undefined ? null : accountOf(client, accountId);
    checkFollowing(client, strategyOf(strategyId), account, !skipServiceCheck);
    return empty();
  },

  'POST /cloud/portfolios/:id/stop': ({ params }, client) => {
    stopFollowing(world, client, itemBy(client.portfolios, 'portfolioId', params.id));
    return empty();
  },
});

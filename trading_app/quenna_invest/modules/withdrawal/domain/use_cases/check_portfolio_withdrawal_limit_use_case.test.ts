import { beforeEach, expect, it } from 'vitest';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { PortfolioModel } from '~/core/src/common/data/models/portfolio/portfolio_model';
import { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { locator, sl } from '~/platform/locator';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import { StrategyRepository } from '~/trading_app/modules/strategy/data/repository/strategy_repository';
import { CurrencyRateList } from '~/trading_app/quenna_invest/modules/convert/data/models/currency_rate_model';
import { CheckPortfolioWithdrawalLimitUseCase } from './check_portfolio_withdrawal_limit_use_case';

beforeEach(() => {
  const inDollars = [1, 2, 3, 4, 8].map((accountId) => new AccountModel({ accountId, currency: 'USD', value: 1000 }));
  const inDrams = [5, 7].map((accountId) => new AccountModel({ accountId, currency: 'AMD', value: 900_000 }));
  locator.standIn(HomeRepository, { getAccounts: async () => [...inDollars, ...inDrams] });
  const following = [
    [1, 10],
    [2, 20],
    [3, 30],
    [5, 50],
    [6, 10],
    [7, 10],
    [8, 60],
  ] as const;
  const strategy = (strategyId: number) => new StrategyModel({ strategyId, minimumInvestment: 800 });
  const api = {
    getPortfolios: async () =>
      following.map(([accountId, strategyId]) => new PortfolioModel({ accountId, strategyId })),
    getAvailableStrategies: async () => [
      strategy(10),
      new StrategyModel({ strategyId: 50, minimumInvestment: 500_000, currency: 'AMD' }),
      new StrategyModel({ strategyId: 60 }),
    ],
    getStrategy: async (id: number) => (id === 20 ? strategy(20) : Promise.reject(new Error('gone'))),
  };
  locator.singleton(StrategyRepository, new StrategyRepository(api as never));
  const rates = CurrencyRateList.fromJson({ currencyList: [{ isoCode: 'USD', buy: 390, sell: 400 }] });
  locator.standIn(CabinApiService, { rates: async () => rates });
});

it.each<[accountId: number, amount: number, currency: string, outcome: string]>([
  [1, 200, 'USD', 'allowed'],
  [1, 200.004, 'usd', 'allowed'],
  [1, 200.006, 'USD', 'exceeded'],
  [1, 80_000, 'AMD', 'allowed'],
  [1, 80_010, 'AMD', 'exceeded'],
  [1, 5, 'EUR', 'unknown'],
  [2, 201, 'USD', 'exceeded'],
  [3, 1, 'USD', 'unknown'],
  [4, 9999, 'EUR', 'allowed'],
  [5, 400_000, 'AMD', 'allowed'],
  [5, 400_001, 'AMD', 'exceeded'],
  [5, 1100, 'USD', 'exceeded'],
  // A strategy that names no currency needs dollars.
  [7, 580_000, 'AMD', 'allowed'],
  [7, 580_010, 'AMD', 'exceeded'],
  // A strategy that needs nothing: no more than the account is worth may leave, since the rest is borrowed.
  [8, 1000, 'USD', 'allowed'],
  [8, 1001, 'USD', 'exceeded'],
  // An account that the broker does not list any more.
  [6, 1, 'USD', 'unknown'],
])('decides whether account %j may lose %j %s', async (accountId, amount, currency, outcome) => {
  const answer = sl(CheckPortfolioWithdrawalLimitUseCase).execute({ accountId, amount, currency });
  const told = await answer.then((limit) => (limit === null ? 'allowed' : 'exceeded')).catch(() => 'unknown');
  expect(told).toBe(outcome);
});

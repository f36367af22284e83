import { beforeEach, expect, it, vi } from 'vitest';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { PortfolioModel } from '~/core/src/common/data/models/portfolio/portfolio_model';
import { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { locator, sl } from '~/platform/locator';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { StrategyRepository } from '~/trading_app/modules/strategy/data/repository/strategy_repository';
import { CurrencyRateList } from '~/trading_app/quenna_invest/modules/convert/data/models/currency_rate_model';
import { CheckPortfolioWithdrawalLimitUseCase } from './check_portfolio_withdrawal_limit_use_case';

const getPortfolios = vi.fn();

beforeEach(() => {
  const portfolios = [1, 2, 3, 5].map((id) => new PortfolioModel({ accountId: id, strategyId: id * 10 }));
  getPortfolios.mockReset().mockResolvedValue(portfolios);
  const strategy = (strategyId: number) => new StrategyModel({ strategyId, minimumInvestment: 800 });
  const api = {
    getPortfolios,
    getAvailableStrategies: async () => [
      strategy(10),
      new StrategyModel({ strategyId: 50, minimumInvestment: 500_000, currency: 'AMD' }),
    ],
    getStrategy: async (id: number) => (id === 20 ? strategy(20) : Promise.reject(new Error('gone'))),
  };
  locator.singleton(StrategyRepository, new StrategyRepository(api as never));
  const rates = CurrencyRateList.fromJson({ currencyList: [{ isoCode: 'USD', buy: 390, sell: 400 }] });
  locator.singleton<object>(CabinApiService, { rates: async () => rates });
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
])('decides whether account %j may lose %j %s', async (accountId, amount, currency, outcome) => {
  const inDrams = { currency: 'AMD', value: 900_000 };
  const account = new AccountModel({ accountId, ...(accountId === 5 ? inDrams : { currency: 'USD', value: 1000 }) });
  const answer = sl(CheckPortfolioWithdrawalLimitUseCase).execute({ account, amount, currency });
  const told = await answer.then((limit) => (limit === null ? 'allowed' : 'exceeded')).catch(() => 'unknown');
  expect(told).toBe(outcome);
});

it('asks once, and again after a failure', async () => {
  getPortfolios.mockRejectedValueOnce(new Error('offline'));
  const check = sl(CheckPortfolioWithdrawalLimitUseCase);
  const ask = () => check.execute({ account: new AccountModel({ accountId: 4 }), amount: 1, currency: 'USD' });
  await expect(ask()).rejects.toThrow();
  expect([await ask(), await ask(), getPortfolios.mock.calls.length]).toEqual([null, null, 2]);
});

import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import type { PortfolioModel } from '~/core/src/common/data/models/portfolio/portfolio_model';
import type { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { sl, UseCase } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { ConversionHelpers } from '~/trading_app/core/common/conversion_helpers';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import { StrategyRepository } from '~/trading_app/modules/strategy/data/repository/strategy_repository';
import type { CurrencyRateModel } from '~/trading_app/quenna_invest/modules/convert/data/models/currency_rate_model';

export interface CheckPortfolioWithdrawalLimitParams {
  /** The account that the money leaves. */
  readonly accountId: Id | null;
  readonly amount: number;
  readonly currency: string;
}

/** The strategy that would be left with less than it needs, and how the account follows it. */
export interface ExceededLimit {
  readonly strategy: StrategyModel;
  readonly portfolio: PortfolioModel;
  readonly account: AccountModel;
}

const cents = (amount: number) => Math.round(amount * 100);

function convert(amount: number, from: string, to: string, rates: readonly CurrencyRateModel[]): number {
  const converted = ConversionHelpers.convertAmount(from, rates, to, amount);
  if (converted === 0 && amount !== 0) throw new Error(`there is no rate from ${from} to ${to}`);
  return converted;
}

/** Checks whether a withdrawal leaves an account with what its strategy needs, by what the account is worth now. */
export class CheckPortfolioWithdrawalLimitUseCase extends UseCase {
  private readonly home = sl(HomeRepository);
  private readonly repository = sl(StrategyRepository);
  private readonly cabinApi = sl(CabinApiService);

  /** Null if the money may leave. If the check fails, it must stay. */
  async execute(given: CheckPortfolioWithdrawalLimitParams): Promise<ExceededLimit | null> {
    try {
      return await this.find(given);
    } catch (cause) {
      throw new Error('It is not known what the strategy needs', { cause });
    }
  }

  private async find(given: CheckPortfolioWithdrawalLimitParams): Promise<ExceededLimit | null> {
    const { accountId, amount, currency } = given;
    const [accounts, portfolios, strategies, { currencyList }] = await Promise.all([
      this.home.getAccounts(),
      this.repository.getPortfolios(),
      this.repository.getStrategies(),
      this.cabinApi.rates(),
    ]);
    const portfolio = portfolios.find((candidate) => candidate.accountId !== null && candidate.accountId === accountId);
    if (portfolio === undefined) return null;
    const account = accounts.find((candidate) => candidate.accountId === accountId);
    if (account === undefined) throw new Error('the account is gone');
    const strategy = await this.strategyOf(portfolio.strategyId, strategies);
    const own = account.currency ?? 'USD';
    const needed = strategy.minimumInvestment ?? 0;
    // In the strategy's currency at the bank's selling rate, as on the page for joining: at its buying rate, less than the
    // strategy needs could stay. Where it needs nothing, the account's own currency takes no rate.
    const common = needed === 0 ? own : (strategy.currency ?? 'USD');
    const inCommon = (money: number, from: string) => convert(money, from, common, currencyList);
    const free = inCommon(account.value ?? 0, own) - needed;
    return cents(inCommon(amount, currency)) > cents(free) ? { strategy, portfolio, account } : null;
  }

  private async strategyOf(strategyId: Id | null, strategies: readonly StrategyModel[]): Promise<StrategyModel> {
    if (strategyId === null) throw new Error('the portfolio names no strategy');
    return strategies.find((strategy) => strategy.strategyId === strategyId) ?? this.repository.getStrategy(strategyId);
  }
}

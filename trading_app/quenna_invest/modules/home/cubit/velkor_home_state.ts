import type { StateStatus } from '~/core/src/common/config/enums/state_status';
import type { PortfolioModel } from '~/core/src/common/data/models/portfolio/portfolio_model';
import type { SignalModel } from '~/core/src/common/data/models/signal/signal_model';
import type { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { value } from '~/platform/fields';
import type { Id } from '~/platform/numbers';
import { record } from '~/platform/record';

export class VelkorHomeState extends record('VelkorHomeState', {
  status: value<StateStatus>('initial'),
  /** Why the latest load failed. */
  message: value(''),
  /** One for each account that follows a strategy. */
  portfolios: value<readonly PortfolioModel[]>([]),
  /** All that can be followed. */
  strategies: value<readonly StrategyModel[]>([]),
  /** The newest investment idea. */
  ideaSignal: value<SignalModel | null>(null),
  showBanners: value(false),
  /** The first portfolios and strategies have arrived, or have failed to. */
  isKnown: value(false),
  /** The first idea has arrived, or has failed to. */
  isIdeaKnown: value(false),
}) {
  /** Those that the client does not follow yet. */
  get availableStrategies(): readonly StrategyModel[] {
    const followed = new Set(this.portfolios.map(({ strategyId }) => strategyId));
    return this.strategies.filter(({ strategyId }) => !followed.has(strategyId));
  }

  strategyForPortfolio(portfolio: PortfolioModel | null): StrategyModel | null {
    if (portfolio === null) return null;
    return this.strategies.find(({ strategyId }) => strategyId === portfolio.strategyId) ?? null;
  }

  portfolioForAccount(accountId: Id | null): PortfolioModel | null {
    if (accountId === null) return null;
    return this.portfolios.find((portfolio) => portfolio.accountId === accountId) ?? null;
  }
}

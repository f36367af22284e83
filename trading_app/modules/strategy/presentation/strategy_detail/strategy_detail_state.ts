import type { PortfolioModel } from '~/core/src/common/data/models/portfolio/portfolio_model';
import { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import type { StrategyGraph } from '~/core/src/common/data/models/strategy_graph/strategy_graph';
import { XNum } from '~/core/src/extensions/num_extension';
import { value } from '~/platform/fields';
import { record } from '~/platform/record';
import type { GraphPeriod } from '~/trading_app/core/common/enums/graph_period';

export class StrategyDetailState extends record('StrategyDetailState', {
  strategy: value(new StrategyModel()),
  /** The client's account that follows the strategy; null while none does, or is known to. */
  portfolio: value<PortfolioModel | null>(null),
  /** The strategy is being loaded, with whether the client follows it. */
  isLoading: value(false),
  /** The load has failed, and waits for the client to try again. */
  hasFailed: value(false),
  /** Why the strategy on screen could not be loaded anew. */
  message: value(''),
  graphPeriod: value<GraphPeriod>('all'),
  /** By period. Null after a failure, undefined while it is being loaded. */
  graphs: value<ReadonlyMap<GraphPeriod, StrategyGraph | null | undefined>>(new Map()),
  /** The broker is being asked for something. */
  isBusy: value(false),
  progress: value<'none' | 'disconnecting' | 'disconnected'>('none'),
  /** Told once. */
  error: value(''),
}) {
  get graph(): StrategyGraph | null | undefined {
    return this.graphs.get(this.graphPeriod);
  }

  /** As in "+12.5%". */
  get graphChangePct(): string {
    const change = XNum.withPercent(this.graph?.changePct ?? 0);
    return change.startsWith('-') ? change : `+${change}`;
  }

  /** Several accounts may follow the strategy. The page keeps to the one that it shows, as long as that follows it. */
  findOwn(portfolios: readonly PortfolioModel[]): PortfolioModel | null {
    const following = portfolios.filter(({ strategyId }) => strategyId === this.strategy.strategyId);
    return following.find(({ portfolioId }) => portfolioId === this.portfolio?.portfolioId) ?? following[0] ?? null;
  }
}

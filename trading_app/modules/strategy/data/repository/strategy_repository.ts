import type { Observable } from 'rxjs';
import type { AuthorModel } from '~/core/src/common/data/models/comment/author_model';
import type { PortfolioModel } from '~/core/src/common/data/models/portfolio/portfolio_model';
import type { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import type { StrategyGraph } from '~/core/src/common/data/models/strategy_graph/strategy_graph';
import type { UserModel } from '~/core/src/common/data/models/user/user_model';
import type { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import type { DateTime } from '~/platform/date_time';
import type { Id } from '~/platform/numbers';
import { type Asked, LatestResult } from '~/trading_app/core/common/latest_result';
import { StrategyRequest } from '~/trading_app/modules/strategy/data/models/strategy_request';

const catalogue = new StrategyRequest({ pagination: false });

interface StartPortfolioParams {
  readonly strategyId: Id;
  readonly accountId: Id;
  readonly autoFollow: boolean;
}

/** Strategies, and the client's accounts that follow them. */
export class StrategyRepository {
  private authors: readonly AuthorModel[] = [];
  private readonly portfolios = new LatestResult(() => this.api.getPortfolios('active'));
  private readonly available = new LatestResult(() => this.api.getAvailableStrategies(catalogue));
  /** Without the type that a `StrategyRequest` names, so that all types come. */
  private readonly strategies = new LatestResult(() =>
    this.api.getAvailableStrategies({ statuses: catalogue.statuses, pagination: false }),
  );

  constructor(private readonly api: MainApiService) {}

  /** Emits all portfolios as they were loaded last, and then each newer list. A failure only while there is no list. */
  get portfolioSteam(): Observable<PromiseSettledResult<readonly PortfolioModel[]>> {
    return this.portfolios.stream;
  }

  /** The portfolios that follow one strategy, or all of them. */
  getPortfolios({ strategyId = null, ...asked }: Asked & { strategyId?: Id | null } = {}) {
    return strategyId === null ? this.portfolios.get(asked) : this.api.getPortfolios('active', strategyId);
  }

  startPortfolio(given: StartPortfolioParams): Promise<void> {
    return this.api.startPortfolio({ ...given, skipServiceCheck: true });
  }

  portfolioStop(portfolioId: Id): Promise<void> {
    return this.api.portfolioStop(portfolioId);
  }

  /** Sells whatever an account holds. */
  closeAll(accountId: string): Promise<void> {
    return this.api.closeAll(accountId);
  }

  // Strategies

  /** Strategies of every type: an account may follow one that is not offered. */
  getStrategies(asked?: Asked): Promise<readonly StrategyModel[]> {
    return this.strategies.get(asked);
  }

  /** Those that clients choose from. */
  getAvailableStrategies(asked?: Asked): Promise<readonly StrategyModel[]> {
    return this.available.get(asked);
  }

  getStrategy(strategyId: Id): Promise<StrategyModel> {
    return this.api.getStrategy(strategyId);
  }

  getStrategyGraph(strategyId: Id, from: DateTime): Promise<StrategyGraph> {
    return this.api.getStrategyGraph(strategyId, { count: 10, from: XDateTime.formatToBackend(from) });
  }

  /** Loaded once for everybody who asks. */
  async getAuthors(): Promise<readonly AuthorModel[]> {
    if (this.authors.length === 0) this.authors = await this.api.getAuthors();
    return this.authors;
  }

  // The client

  getInvestProfile(userId: Id): Promise<UserModel> {
    return this.api.getInvestProfile(userId);
  }
}

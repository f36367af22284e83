import type { Observable } from 'rxjs';
import type { PortfolioModel } from '~/core/src/common/data/models/portfolio/portfolio_model';
import type { Id } from '~/platform/numbers';
import type {
  StartPortfolioParams,
  StrategyRepository,
} from '~/trading_app/modules/strategy/data/repository/strategy_repository';

/** The client's accounts that follow a strategy. */
export class GetConnectedStrategiesUseCase {
  constructor(private readonly repository: StrategyRepository) {}

  /** Those that follow one strategy, or all. */
  execute(strategyId: Id | null = null): Promise<readonly PortfolioModel[]> {
    return this.repository.getPortfolios({ strategyId });
  }
}

export class ObservePortfoliosUseCase {
  constructor(private readonly repository: StrategyRepository) {}

  /** How every load of the portfolios ended, whoever asked for it; the latest one comes at once. */
  observe(): Observable<PromiseSettledResult<readonly PortfolioModel[]>> {
    return this.repository.portfolioSteam;
  }
}

export class StartPortfolioUseCase {
  constructor(private readonly repository: StrategyRepository) {}

  execute(given: StartPortfolioParams): Promise<void> {
    return this.repository.startPortfolio(given);
  }
}

export class PortfolioStopUseCase {
  constructor(private readonly repository: StrategyRepository) {}

  execute(portfolioId: Id): Promise<void> {
    return this.repository.portfolioStop(portfolioId);
  }
}

/** Sells whatever an account holds. */
export class CloseAllStrategiesUseCase {
  constructor(private readonly repository: StrategyRepository) {}

  execute(accountId: string): Promise<void> {
    return this.repository.closeAll(accountId);
  }
}

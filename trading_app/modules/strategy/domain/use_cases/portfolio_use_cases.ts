import type { Observable } from 'rxjs';
import type { PortfolioModel } from '~/core/src/common/data/models/portfolio/portfolio_model';
import { sl, UseCase } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import {
  type StartPortfolioParams,
  StrategyRepository,
} from '~/trading_app/modules/strategy/data/repository/strategy_repository';

/** The client's accounts that follow a strategy. */
export class GetConnectedStrategiesUseCase extends UseCase {
  private readonly repository = sl(StrategyRepository);

  /** Those that follow one strategy, or all. */
  execute(strategyId: Id | null = null): Promise<readonly PortfolioModel[]> {
    return this.repository.getPortfolios({ strategyId });
  }
}

export class ObservePortfoliosUseCase extends UseCase {
  private readonly repository = sl(StrategyRepository);

  /** How every load of the portfolios ended, whoever asked for it; the latest one comes at once. */
  observe(): Observable<PromiseSettledResult<readonly PortfolioModel[]>> {
    return this.repository.portfolioSteam;
  }
}

export class StartPortfolioUseCase extends UseCase {
  private readonly repository = sl(StrategyRepository);

  execute(given: StartPortfolioParams): Promise<void> {
    return this.repository.startPortfolio(given);
  }
}

export class PortfolioStopUseCase extends UseCase {
  private readonly repository = sl(StrategyRepository);

  execute(portfolioId: Id): Promise<void> {
    return this.repository.portfolioStop(portfolioId);
  }
}

/** Sells whatever an account holds. */
export class CloseAllStrategiesUseCase extends UseCase {
  private readonly repository = sl(StrategyRepository);

  execute(accountId: string): Promise<void> {
    return this.repository.closeAll(accountId);
  }
}

import type { AuthorModel } from '~/core/src/common/data/models/comment/author_model';
import type { SignalModel } from '~/core/src/common/data/models/signal/signal_model';
import type { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import type { StrategyGraph } from '~/core/src/common/data/models/strategy_graph/strategy_graph';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import type { DateTime } from '~/platform/date_time';
import { sl, UseCase } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import type { StrategyRequest } from '~/trading_app/modules/strategy/data/models/strategy_request';
import { StrategyRepository } from '~/trading_app/modules/strategy/data/repository/strategy_repository';

export class GetAvailableStrategiesUseCase extends UseCase {
  private readonly repository = sl(StrategyRepository);

  execute(request: StrategyRequest): Promise<readonly StrategyModel[]> {
    return this.repository.getAvailableStrategies(request);
  }
}

export class GetStrategyUseCase extends UseCase {
  private readonly repository = sl(StrategyRepository);

  execute(strategyId: Id): Promise<StrategyModel> {
    return this.repository.getStrategy(strategyId);
  }
}

export class GetStrategyGraphUseCase extends UseCase {
  private readonly repository = sl(StrategyRepository);

  execute(given: { strategyId: Id; from: DateTime; withoutFees?: boolean | null }): Promise<StrategyGraph> {
    const from = XDateTime.formatToBackend(given.from);
    return this.repository.getStrategyGraph(given.strategyId, from, given.withoutFees);
  }
}

/** The authors of all strategies. */
export class GetAuthorUseCase extends UseCase {
  private readonly repository = sl(StrategyRepository);

  execute(): Promise<readonly AuthorModel[]> {
    return this.repository.getAuthors();
  }
}

/** The latest investment ideas. */
export class GetInvestIdeaSignalsUseCase extends UseCase {
  private readonly repository = sl(StrategyRepository);

  execute(count: number): Promise<readonly SignalModel[]> {
    return this.repository.getInvestIdeaSignals(count);
  }
}

import type { SignalModel } from '~/core/src/common/data/models/signal/signal_model';
import type { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import type { StrategyGraph } from '~/core/src/common/data/models/strategy_graph/strategy_graph';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import type { DateTime } from '~/platform/date_time';
import { sl, UseCase } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import type { StrategyRequest } from '~/trading_app/modules/strategy/data/models/strategy_request';
import { StrategyRepository } from '~/trading_app/modules/strategy/data/repository/strategy_repository';

const IDEAS_TAG = 'Инвестидеи';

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

/** The latest investment ideas, which are the signals of a strategy of their own. */
export class GetInvestIdeaSignalsUseCase extends UseCase {
  private readonly api = sl(MainApiService);

  async execute(pageSize: number): Promise<readonly SignalModel[]> {
    const [strategy] = await this.api.getAvailableStrategies({ tags: [IDEAS_TAG] });
    if (!strategy?.strategyId) return [];
    const latest = { valid: true, pageSize, pagination: true, orderBy: 'signalid desc' };
    return this.api.getStrategySignals(strategy.strategyId, latest);
  }
}

import type { AdviceModel } from '~/core/src/common/data/models/advice/advice_model';
import type { PaginatedList } from '~/core/src/common/data/network/pagination';
import type { Id } from '~/platform/numbers';
import type { StrategyRepository } from '~/trading_app/modules/strategy/data/repository/strategy_repository';

export class GetAdvicesUseCase {
  constructor(private readonly repository: StrategyRepository) {}

  execute(page: number): Promise<PaginatedList<AdviceModel>> {
    return this.repository.getAdvicesPaginated(page);
  }
}

/** Trades as advised. */
export class AcceptAdviceUseCase {
  constructor(private readonly repository: StrategyRepository) {}

  execute(adviceId: Id): Promise<void> {
    return this.repository.acceptAdvice(adviceId);
  }
}

export class DeclineAdviceUseCase {
  constructor(private readonly repository: StrategyRepository) {}

  execute(adviceId: Id): Promise<void> {
    return this.repository.declineAdvice(adviceId);
  }
}

export class AcceptAllAdvicesUseCase {
  constructor(private readonly repository: StrategyRepository) {}

  execute(): Promise<void> {
    return this.repository.acceptAll();
  }
}

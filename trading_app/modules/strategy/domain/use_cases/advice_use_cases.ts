import type { AdviceModel } from '~/core/src/common/data/models/advice/advice_model';
import type { PaginatedList } from '~/core/src/common/data/network/pagination';
import { sl, UseCase } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { StrategyRepository } from '~/trading_app/modules/strategy/data/repository/strategy_repository';

export class GetAdvicesUseCase extends UseCase {
  private readonly repository = sl(StrategyRepository);

  execute(page: number): Promise<PaginatedList<AdviceModel>> {
    return this.repository.getAdvicesPaginated(page);
  }
}

/** Trades as advised. */
export class AcceptAdviceUseCase extends UseCase {
  private readonly repository = sl(StrategyRepository);

  execute(adviceId: Id): Promise<void> {
    return this.repository.acceptAdvice(adviceId);
  }
}

export class DeclineAdviceUseCase extends UseCase {
  private readonly repository = sl(StrategyRepository);

  execute(adviceId: Id): Promise<void> {
    return this.repository.declineAdvice(adviceId);
  }
}

export class AcceptAllAdvicesUseCase extends UseCase {
  private readonly repository = sl(StrategyRepository);

  execute(): Promise<void> {
    return this.repository.acceptAll();
  }
}

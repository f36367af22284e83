import type { AdviceModel } from '~/core/src/common/data/models/advice/advice_model';
import type { PaginatedList } from '~/core/src/common/data/network/pagination';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { PagedCubit, paged } from '~/trading_app/core/common/paged_cubit';
import { GetAdvicesUseCase } from '~/trading_app/modules/strategy/domain/use_cases/advice_use_cases';

export class AdvicesState extends record('AdvicesState', { ...paged<AdviceModel>() }) {}

/** What the client's strategies advise to trade. */
export class AdvicesCubit extends PagedCubit<AdviceModel, AdvicesState> {
  private readonly getAdvices = sl(GetAdvicesUseCase);

  constructor() {
    super(new AdvicesState());
  }

  protected idOf({ adviceId }: AdviceModel): unknown {
    return adviceId;
  }

  protected loadPage(page: number): Promise<PaginatedList<AdviceModel>> {
    return this.getAdvices.execute(page);
  }
}

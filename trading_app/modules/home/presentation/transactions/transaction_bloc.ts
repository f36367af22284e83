import type { TransactionModel } from '~/core/src/common/data/models/transaction/transaction_model';
import type { PaginatedList } from '~/core/src/common/data/network/pagination';
import { sl } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { record } from '~/platform/record';
import { PagedCubit, paged } from '~/trading_app/core/common/paged_cubit';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';

export class TransactionState extends record('TransactionState', { ...paged<TransactionModel>() }) {}

/** The money that came to one account and left it, the latest first. */
export class TransactionBloc extends PagedCubit<TransactionModel, TransactionState> {
  private readonly repository = sl(HomeRepository);

  constructor(private readonly accountId: Id) {
    super(new TransactionState());
    void this.get();
  }

  protected idOf({ transactionId }: TransactionModel): unknown {
    return transactionId;
  }

  /** Leaves out what has no date. */
  protected async loadPage(page: number): Promise<PaginatedList<TransactionModel>> {
    const { items, meta } = await this.repository.getTransactionsByAccountPaginated(String(this.accountId), page);
    return { items: items.filter(({ timestamp }) => timestamp !== null), meta };
  }
}

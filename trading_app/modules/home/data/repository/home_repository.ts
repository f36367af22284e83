import type { Observable } from 'rxjs';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import type { NotificationModel } from '~/core/src/common/data/models/notification/notification_model';
import type { OrderModel } from '~/core/src/common/data/models/order/order_model';
import type { TransactionModel } from '~/core/src/common/data/models/transaction/transaction_model';
import type { PaginatedList } from '~/core/src/common/data/network/pagination';
import type { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { type Asked, LatestResult } from '~/trading_app/core/common/latest_result';

const newestFirst = (page: number) => ({ orderBy: 'timestamp desc', page, pageSize: 50 });

/** The client's accounts, and what goes on in them. */
export class HomeRepository {
  private readonly accounts = new LatestResult<readonly AccountModel[]>(() =>
    this.mainApi.getAccounts({ orderBy: 'value desc,agreementid,typeid' }),
  );

  constructor(private readonly mainApi: MainApiService) {}

  /** Emits the accounts as they were loaded last, and then each newer list. A failure only while there is no list. */
  get accountStream(): Observable<PromiseSettledResult<readonly AccountModel[]>> {
    return this.accounts.stream;
  }

  getAccounts(asked?: Asked): Promise<readonly AccountModel[]> {
    return this.accounts.get(asked);
  }

  // Lists that come page by page, counted from 1

  getTransactionsByAccountPaginated(accountId: string, page: number): Promise<PaginatedList<TransactionModel>> {
    return this.mainApi.getTransactionsByAccountPaginated(accountId, newestFirst(page));
  }

  getOrdersPaginated(page: number): Promise<PaginatedList<OrderModel>> {
    return this.mainApi.getOrdersPaginated({ ...newestFirst(page), origins: ['autoconsult', 'user'] });
  }

  getNotificationsPaginated(page: number): Promise<PaginatedList<NotificationModel>> {
    return this.mainApi.getNotificationsPaginated(newestFirst(page));
  }
}

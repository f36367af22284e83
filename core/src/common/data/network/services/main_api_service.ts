import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { ApiService } from '~/core/src/common/data/network/api_service';
import { path, present } from '~/platform/http/address';
import type { Id } from '~/platform/numbers';

/** The home broker's client API. */
export class MainApiService extends ApiService {
  /** Pending accounts too: the path asks for them, the query for the active ones. */
  getAccounts({ orderBy = null }: { orderBy?: string | null } = {}): Promise<readonly AccountModel[]> {
    return this.records(AccountModel, {
      path: '/cloud/accounts?statuses=pending',
      query: present({ pagination: false, statuses: 'active', orderby: orderBy }),
    });
  }

  getAccountById(accountId: string): Promise<AccountModel> {
    return this.record(AccountModel, { path: path`/cloud/accounts/${accountId}` });
  }

  startPortfolio(given: {
    strategyId: Id;
    accountId: Id;
    autoFollow: boolean;
    skipServiceCheck: boolean;
  }): Promise<void> {
    return this.nothing({
      method: 'POST',
      path: '/cloud/portfolios/start',
      body: {
        strategyid: given.strategyId,
        accountid: given.accountId,
        autofollow: given.autoFollow,
        skipservicecheck: given.skipServiceCheck,
      },
    });
  }
}

import type { Observable } from 'rxjs';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { sl, UseCase } from '~/platform/locator';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import { PositionsRepository } from '~/trading_app/modules/home/data/repository/positions_repository';

export class GetAccountsUseCase extends UseCase {
  private readonly repository = sl(HomeRepository);

  /** The accounts that were loaded last will do unless the load is forced. */
  async execute(isForced: boolean): Promise<readonly AccountModel[]> {
    const { accounts } = this.repository;
    return accounts.length > 0 && !isForced ? accounts : this.repository.getAccounts();
  }
}

export class ObserveAccountsUseCase extends UseCase {
  private readonly repository = sl(HomeRepository);

  /** How every load of the accounts ended, whoever asked for it; the latest one comes at once. */
  observe(): Observable<PromiseSettledResult<readonly AccountModel[]>> {
    return this.repository.accountStream;
  }
}

export class GetAccountInformationUseCase extends UseCase {
  private readonly repository = sl(PositionsRepository);

  execute(accountId: string): Promise<AccountModel> {
    return this.repository.getAccountById(accountId);
  }
}

import type { Observable } from 'rxjs';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { sl, UseCase } from '~/platform/locator';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import { PositionsRepository } from '~/trading_app/modules/home/data/repository/positions_repository';

export class GetAccountsUseCase extends UseCase {
  private readonly repository = sl(HomeRepository);

  /** The accounts that are being loaded, or were loaded last, will do unless the load is forced. */
  execute(isForced: boolean): Promise<readonly AccountModel[]> {
    return this.repository.getAccounts({ isForced });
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

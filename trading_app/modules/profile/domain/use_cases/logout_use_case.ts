import { sl, UseCase } from '~/platform/locator';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';

/** Signs the client out, and forgets their PIN. */
export class LogoutUseCase extends UseCase {
  private readonly secureStorage = sl(SecureStorage);

  execute(): Promise<void> {
    return this.secureStorage.deleteAll();
  }
}

import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { sl, UseCase } from '~/platform/locator';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';

/** Forgets the client, with the PIN. */
export class LogoutUseCase extends UseCase {
  private readonly appStorage = sl(CoreAppStorage);
  private readonly secureStorage = sl(SecureStorage);

  async execute(): Promise<void> {
    await this.appStorage.setUseBiometrics(false);
    await this.secureStorage.deleteAll();
  }
}

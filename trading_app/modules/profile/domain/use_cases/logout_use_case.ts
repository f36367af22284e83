import type { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import type { SecureStorage } from '~/trading_app/core/storage/secure_storage';

/** Forgets the client, with the PIN. */
export class LogoutUseCase {
  constructor(
    private readonly appStorage: CoreAppStorage,
    private readonly secureStorage: SecureStorage,
  ) {}

  async execute(): Promise<void> {
    await this.appStorage.setUseBiometrics(false);
    await this.secureStorage.deleteAll();
  }
}

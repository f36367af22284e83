import { sl, UseCase } from '~/platform/locator';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';

export class GetPinCodeUseCase extends UseCase {
  private readonly secureStorage = sl(SecureStorage);

  execute(): Promise<string | null> {
    return this.secureStorage.getPinCode();
  }
}

export class SavePinCodeUseCase extends UseCase {
  private readonly secureStorage = sl(SecureStorage);

  execute(pin: string | null): Promise<void> {
    return this.secureStorage.setPinCode(pin);
  }
}

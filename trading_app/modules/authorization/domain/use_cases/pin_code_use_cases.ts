import type { SecureStorage } from '~/trading_app/core/storage/secure_storage';

export class GetPinCodeUseCase {
  constructor(private readonly secureStorage: SecureStorage) {}

  execute(): Promise<string | null> {
    return this.secureStorage.getPinCode();
  }
}

export class SavePinCodeUseCase {
  constructor(private readonly secureStorage: SecureStorage) {}

  execute(pin: string | null): Promise<void> {
    return this.secureStorage.setPinCode(pin);
  }
}

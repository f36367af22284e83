import type { Id } from '~/platform/numbers';
import type { SecureStorage } from '~/trading_app/core/storage/secure_storage';

export class GetUserIdUseCase {
  constructor(private readonly secureStorage: SecureStorage) {}

  execute(): Promise<Id | null> {
    return this.secureStorage.getUserId();
  }
}

export class SaveApiKeyUseCase {
  constructor(private readonly secureStorage: SecureStorage) {}

  execute(apiKey: string): Promise<void> {
    return this.secureStorage.setApiKey(apiKey);
  }
}

export class SaveUserIdUseCase {
  constructor(private readonly secureStorage: SecureStorage) {}

  execute(userId: Id): Promise<void> {
    return this.secureStorage.setUserId(userId);
  }
}

import { sl, UseCase } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';

export class GetUserIdUseCase extends UseCase {
  private readonly secureStorage = sl(SecureStorage);

  execute(): Promise<Id | null> {
    return this.secureStorage.getUserId();
  }
}

export class SaveApiKeyUseCase extends UseCase {
  private readonly secureStorage = sl(SecureStorage);

  execute(apiKey: string): Promise<void> {
    return this.secureStorage.setApiKey(apiKey);
  }
}

export class SaveUserIdUseCase extends UseCase {
  private readonly secureStorage = sl(SecureStorage);

  execute(userId: Id): Promise<void> {
    return this.secureStorage.setUserId(userId);
  }
}

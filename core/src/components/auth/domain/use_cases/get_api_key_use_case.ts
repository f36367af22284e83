import type { CoreSecureStorage } from '~/core/src/common/data/storage/core_secure_storage';

export class GetApiKeyUseCase {
  constructor(private readonly secureStorage: CoreSecureStorage) {}

  execute(): Promise<string | null> {
    return this.secureStorage.getApiKey();
  }
}

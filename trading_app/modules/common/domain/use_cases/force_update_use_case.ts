import type { Id } from '~/platform/numbers';
import type { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import type { TestingRepository } from '~/trading_app/modules/profile/data/repository/testing_repository';

export interface ForceUpdateParams {
  accountId?: Id | null | undefined;
}

/** Has the home broker fetch the client's data from the partner broker now. */
export class ForceUpdateUseCase {
  constructor(
    private readonly repository: TestingRepository,
    private readonly secureStorage: SecureStorage,
  ) {}

  async execute({ accountId = null }: ForceUpdateParams = {}): Promise<void> {
    const Login = await this.secureStorage.getLogin();
    const command = { type: 'ForceUserUpdate', parameters: { Login } };
    await this.repository.sendCommand(accountId === null ? command : { ...command, accountId });
  }
}

import { sl, UseCase } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { TestingRepository } from '~/trading_app/modules/profile/data/repository/testing_repository';

interface ForceUpdateParams {
  accountId?: Id | null | undefined;
}

/** Has the home broker fetch the client's data from the partner broker now. */
export class ForceUpdateUseCase extends UseCase {
  private readonly repository = sl(TestingRepository);
  private readonly secureStorage = sl(SecureStorage);

  async execute({ accountId = null }: ForceUpdateParams = {}): Promise<void> {
    const Login = await this.secureStorage.getLogin();
    const command = { type: 'ForceUserUpdate', parameters: { Login } };
    await this.repository.sendCommand(accountId === null ? command : { ...command, accountId });
  }
}

import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { sl, UseCase } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';

interface ForceUpdateParams {
  accountId?: Id | null | undefined;
}

/** Has the home broker fetch the client's data from the partner broker now. */
export class ForceUpdateUseCase extends UseCase {
  private readonly api = sl(MainApiService);
  private readonly secureStorage = sl(SecureStorage);

  async execute({ accountId = null }: ForceUpdateParams = {}): Promise<void> {
    const Login = await this.secureStorage.getLogin();
    const command = { type: 'ForceUserUpdate', parameters: { Login } };
    await this.api.sendCommand(accountId === null ? command : { ...command, accountId });
  }
}

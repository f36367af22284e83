import { sl, UseCase } from '~/platform/locator';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { BrisolSsoAuthUseCase } from '~/trading_app/modules/authorization/domain/use_cases/brisol_sign_in_use_cases';
import type { UserAccountModel } from '~/trading_app/modules/home/data/models/user_account/user_account_model';

/** Signs in to the partner broker, and tells what it knows of the user: a `uid` if an account is being opened. */
export class GetUidIfExistUseCase extends UseCase {
  private readonly signOn = sl(BrisolSsoAuthUseCase);
  private readonly api = sl(BrisolApiService);
  private readonly secureStorage = sl(SecureStorage);

  async execute(): Promise<UserAccountModel> {
    const login = await this.secureStorage.getLogin();
    const password = await this.secureStorage.getBrisolPassword();
    if (!login || !password) throw new Error('login or password is empty');
    await this.signOn.execute({ login, password });
    return this.api.checkUserStatus(login);
  }
}

import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { sl, UseCase } from '~/platform/locator';
import { settings } from '~/platform/settings';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { AuthorizationRepository } from '~/trading_app/modules/authorization/data/repository/authorization_repository';
import type { UserAccountModel } from '~/trading_app/modules/home/data/models/user_account/user_account_model';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import type { LeadModel } from '~/trading_app/modules/open_account/data/models/leads/lead_model';

/** Signs in to the partner broker, and tells what it knows of the user: a `uid` if an account is being opened. */
export class GetUidIfExistUseCase extends UseCase {
  private readonly authorization = sl(AuthorizationRepository);
  private readonly repository = sl(HomeRepository);
  private readonly appStorage = sl(CoreAppStorage);
  private readonly secureStorage = sl(SecureStorage);

  async execute(): Promise<UserAccountModel> {
    const login = await this.secureStorage.getLogin();
    const password = await this.secureStorage.getBrisolPassword();
    if (!login || !password) throw new Error('login or password is empty');
    const { host } = new URL(settings().brisolCabinetUrls[await this.appStorage.getTraderEnv()]);
    const signOn = this.authorization.ssoAuth({ login, password, redirectUrl: `//${host}/` });
    const { jwt, refreshToken } = await SessionEnd.guard(signOn);
    // Both begin before a sign-out can wipe the store, so that neither is left in it.
    await Promise.all([this.secureStorage.setRefreshToken(refreshToken), this.secureStorage.setJwtToken(jwt)]);
    return this.repository.checkUserStatus(login);
  }
}

export class MoveFromInfoUseCase extends UseCase {
  private readonly api = sl(BrisolApiService);

  execute(leadId: string): Promise<LeadModel> {
    return this.api.moveFromInfo(leadId);
  }
}

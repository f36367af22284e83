import type { Token } from '~/core/src/common/data/models/session/token';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { sl, UseCase } from '~/platform/locator';
import { settings } from '~/platform/settings';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';

interface Credentials {
  /** At the partner broker. */
  readonly login: string;
  readonly password: string;
}

const requiredServices = ['client', 'messagesapi', 'Zave', 'RoraDEZodurezud', 'subscriptionsApi', 'CommandApi'];

/** Signs in at the partner broker, and keeps its tokens. */
export class BrisolLoginUseCase extends UseCase {
  private readonly api = sl(BrisolApiService);
  private readonly secureStorage = sl(SecureStorage);

  async execute({ login, password }: Credentials): Promise<void> {
    const token = await this.api.login({ credentials: { login, password }, requiredServices });
    await this.secureStorage.setBrisolTokens(token);
  }
}

/** Signs in by the single sign-on of the partner broker's cabinet, and keeps its tokens. */
export class BrisolSsoAuthUseCase extends UseCase {
  private readonly api = sl(BrisolApiService);
  private readonly appStorage = sl(CoreAppStorage);
  private readonly secureStorage = sl(SecureStorage);

  async execute({ login, password }: Credentials): Promise<Token> {
    const { host } = new URL(settings().brisolCabinetUrls[await SessionEnd.guard(this.appStorage.getTraderEnv())]);
    const token = await this.api.ssoAuth({
      credentials: { login, password, twoFactorPin: null },
      client_id: 'SingleSignOn',
      redirect_url: `//${host}/`,
    });
    await this.secureStorage.setBrisolTokens(token);
    return token;
  }
}

import type { Token } from '~/core/src/common/data/models/session/token';
import { sl, UseCase } from '~/platform/locator';
import { OrvaneApiService } from '~/trading_app/core/network/api_services/orvane_api_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';

interface CabinetLogin {
  readonly login: string;
  readonly password: string;
  /** False while the login may be somebody else's. */
  readonly isOwn?: boolean;
}

/** Signs in at the home broker's cabinet, and stores its tokens. */
export class QuennaInvestAuthUseCase extends UseCase {
  private readonly api = sl(OrvaneApiService);
  private readonly secureStorage = sl(SecureStorage);

  async execute({ login, password, isOwn = true }: CabinetLogin): Promise<Token> {
    const token = await this.api.auth({ login, password, twoFactorPin: null });
    // An answer without a token must not overwrite the stored one.
    if (token.jwt && isOwn) await this.secureStorage.setQuennaInvestTokens(token);
    return token;
  }
}

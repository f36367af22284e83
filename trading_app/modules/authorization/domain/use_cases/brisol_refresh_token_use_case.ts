import type { Token } from '~/core/src/common/data/models/session/token';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { HttpClient } from '~/platform/http/client';
import { sl, UseCase } from '~/platform/locator';
import { settings } from '~/platform/settings';
import { OrvaneApiService } from '~/trading_app/core/network/api_services/orvane_api_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';

/** Renews the partner broker's tokens, with the given refresh token or the stored one. */
export class BrisolRefreshTokenUseCase extends UseCase {
  private readonly appStorage = sl(CoreAppStorage);
  private readonly secureStorage = sl(SecureStorage);

  async execute(given: string | null = null): Promise<Token> {
    const baseUrl = settings().orvaneUrls[await SessionEnd.guard(this.appStorage.getTraderEnv())];
    const used = given ?? (await this.secureStorage.getRefreshToken()) ?? '';
    const token = await new OrvaneApiService(new HttpClient({ baseUrl })).refreshToken(used);
    // Race: tokens that were stored meanwhile are newer than a renewal of the old ones.
    if (given === null && (await this.secureStorage.getRefreshToken()) !== used) return token;
    await this.secureStorage.setBrisolTokens({ ...token, refreshToken: token.refreshToken ?? used });
    return token;
  }
}

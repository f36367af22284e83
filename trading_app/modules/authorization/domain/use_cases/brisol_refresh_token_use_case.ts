import type { Token } from '~/core/src/common/data/models/session/token';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { sl, UseCase } from '~/platform/locator';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { AuthorizationRepository } from '~/trading_app/modules/authorization/data/repository/authorization_repository';

/** Renews the partner broker's tokens, with the given refresh token or the stored one. */
export class BrisolRefreshTokenUseCase extends UseCase {
  private readonly repository = sl(AuthorizationRepository);
  private readonly secureStorage = sl(SecureStorage);

  async execute(given: string | null = null): Promise<Token> {
    const used = given ?? (await this.secureStorage.getRefreshToken()) ?? '';
    // Guarded, since the repository has a step before its request: a sign-out then would not make the answer stale.
    const token = await SessionEnd.guard(this.repository.brisolJwtToken(used));
    // Race: tokens that were stored meanwhile are newer than a renewal of the old ones.
    if (given === null && (await SessionEnd.guard(this.secureStorage.getRefreshToken())) !== used) return token;
    await this.secureStorage.setBrisolTokens({ ...token, refreshToken: token.refreshToken ?? used });
    return token;
  }
}

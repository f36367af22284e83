import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import type { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import type { AuthorizationRepository } from '~/trading_app/modules/authorization/data/repository/authorization_repository';

/** Whether the client is signed in at the partner broker; renews an access token that is missing. */
export class CheckBrisolAuthUseCase {
  constructor(
    private readonly secureStorage: SecureStorage,
    private readonly repository: AuthorizationRepository,
  ) {}

  async execute(): Promise<boolean> {
    const refreshToken = await this.secureStorage.getRefreshToken();
    if (!refreshToken) return false;
    if (await this.secureStorage.getJwtToken()) return true;
    const renewed = await SessionEnd.guard(this.repository.brisolJwtToken(refreshToken));
    await this.secureStorage.setJwtToken(renewed.jwt);
    await this.secureStorage.setRefreshToken(renewed.refreshToken);
    return true;
  }
}

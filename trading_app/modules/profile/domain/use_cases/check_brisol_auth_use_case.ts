import { sl, UseCase } from '~/platform/locator';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { BrisolRefreshTokenUseCase } from '~/trading_app/modules/authorization/domain/use_cases/brisol_refresh_token_use_case';

/** Whether the client is signed in at the partner broker; renews an access token that is missing. */
export class CheckBrisolAuthUseCase extends UseCase {
  private readonly secureStorage = sl(SecureStorage);
  private readonly renewTokens = sl(BrisolRefreshTokenUseCase);

  async execute(): Promise<boolean> {
    if (!(await this.secureStorage.getRefreshToken())) return false;
    if (!(await this.secureStorage.getJwtToken())) await this.renewTokens.execute();
    return true;
  }
}

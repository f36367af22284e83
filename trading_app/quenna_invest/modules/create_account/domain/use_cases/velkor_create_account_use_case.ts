import { CoreL10n } from '~/core/generated/l10n';
import { ShownError } from '~/core/src/common/config/launch';
import { JwtDecodeModel } from '~/core/src/common/data/models/connection/jwt_decode_model';
import { sl, UseCase } from '~/platform/locator';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';

/** Has the home broker open one more portfolio for the client whom the access token names. */
export class VelkorCreateAccountUseCase extends UseCase {
  private readonly api = sl(CabinApiService);
  private readonly secureStorage = sl(SecureStorage);

  async execute(): Promise<void> {
    const token = await this.secureStorage.quennaInvestToken();
    const clientId = token && JwtDecodeModel.fromToken(token).clientid;
    if (!clientId) throw new ShownError(CoreL10n.current.errorTryLogout);
    await this.api.createAdditionalAccount(clientId);
  }
}

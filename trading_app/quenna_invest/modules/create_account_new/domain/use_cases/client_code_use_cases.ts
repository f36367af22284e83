import { CoreL10n } from '~/core/generated/l10n';
import { ShownError } from '~/core/src/common/config/launch';
import { claimsOf } from '~/core/src/common/data/models/connection/jwt_decode_model';
import { sl, UseCase } from '~/platform/locator';
import { l } from '~/trading_app/core/logging/log_service';
import { OrvaneApiService } from '~/trading_app/core/network/api_services/orvane_api_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';

/** Reads only this claim, so that unexpected values of the others do not matter. */
function clientCodeIn(token: string): string | null {
  try {
    const { clientcode } = claimsOf(token);
    return typeof clientcode === 'string' && clientcode !== '' ? clientcode : null;
  } catch {
    return null;
  }
}

/** Reads the client code from the access token and stores it. Null until the client has a profile at the cabinet. */
export class LearnClientCodeUseCase extends UseCase {
  private readonly secureStorage = sl(SecureStorage);

  async execute(): Promise<string | null> {
    const token = await this.secureStorage.quennaInvestToken();
    const code = clientCodeIn(token ?? '');
    l('LearnClientCodeUseCase', `clientCode: ${code}`);
    if (code !== null) await this.secureStorage.setOrvaneClientCode(code);
    return code;
  }
}

/** Renews the access token: once the client has a profile, the new one names their client code. */
export class RenewClientTokenUseCase extends UseCase {
  private readonly api = sl(OrvaneApiService);
  private readonly secureStorage = sl(SecureStorage);
  private readonly learnClientCode = sl(LearnClientCodeUseCase);

  async execute(): Promise<void> {
    const refreshToken = await this.secureStorage.quennaInvestRefreshToken();
    if (refreshToken) {
      const renewed = await this.api.refreshToken(refreshToken);
      await Promise.all([
        renewed.jwt && this.secureStorage.setQuennaInvestToken(renewed.jwt),
        renewed.refreshToken && this.secureStorage.setQuennaInvestRefreshToken(renewed.refreshToken),
      ]);
    }
    if ((await this.learnClientCode.execute()) !== null) return;
    const { velkorOpenAccountClientCodeNotFound, velkorOpenAccountSessionNotRenewed } = CoreL10n.current;
    throw new ShownError(refreshToken ? velkorOpenAccountClientCodeNotFound : velkorOpenAccountSessionNotRenewed);
  }
}

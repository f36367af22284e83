import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { DateTime } from '~/platform/date_time';
import { sl, UseCase } from '~/platform/locator';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';

/**
 * Whether the client's accounts at the partner broker can be used; false asks for a new sign-in there. Keeps the
 * tokens that the connection brings.
 */
export class CheckConnectionsBrisolUseCase extends UseCase {
  private readonly api = sl(MainApiService);
  private readonly secureStorage = sl(SecureStorage);

  async execute(): Promise<boolean> {
    const connections = await this.api.getConnections();
    if (connections.length === 0) return true;
    const connection = connections.find(({ isBrisol }) => isBrisol);
    if (!connection?.expiryDate) return false;
    if (connection.expiryDate <= DateTime.now()) throw new Error('connection is expired');
    await this.secureStorage.setQuennaInvestTokens({ jwt: connection.password, refreshToken: connection.login });
    return true;
  }
}

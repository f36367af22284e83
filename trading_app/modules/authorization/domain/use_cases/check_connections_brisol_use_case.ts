import type { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { DateTime } from '~/platform/date_time';
import type { SecureStorage } from '~/trading_app/core/storage/secure_storage';

const BRISOL_CONNECTOR = 2;

/**
 * Whether the client's accounts at the partner broker can be used; false asks for a new sign-in there. Keeps the
 * tokens that the connection brings.
 */
export class CheckConnectionsBrisolUseCase {
  constructor(
    private readonly api: MainApiService,
    private readonly secureStorage: SecureStorage,
  ) {}

  async execute(): Promise<boolean> {
    const connections = await this.api.getConnections();
    if (connections.length === 0) return true;
    const connection = connections.find(({ connectorId }) => connectorId === BRISOL_CONNECTOR);
    if (!connection?.expiryDate) return false;
    if (connection.expiryDate <= DateTime.now()) throw new Error('connection is expired');
    await this.secureStorage.setQuennaInvestToken(connection.password);
    await this.secureStorage.setQuennaInvestRefreshToken(connection.login);
    return true;
  }
}

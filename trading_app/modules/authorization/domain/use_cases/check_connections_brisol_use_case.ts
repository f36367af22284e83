import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { sl, UseCase } from '~/platform/locator';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';

/**
 * Whether the client's accounts can be used; where not, they have to be linked anew. Keeps the tokens that the connection
 * brings.
 */
export class CheckConnectionsBrisolUseCase extends UseCase {
  private readonly api = sl(MainApiService);
  private readonly secureStorage = sl(SecureStorage);

  /** With `isLinked`, there has to be a connection: without one, the answer is stale. */
  async execute({ isLinked = false } = {}): Promise<boolean> {
    const connections = await this.api.getConnections();
    if (connections.length === 0) return !isLinked;
    // An expired connection may come before the one that has replaced it.
    const connection = connections.find(({ isUsable }) => isUsable);
    if (connection === undefined) return false;
    await this.secureStorage.setQuennaInvestTokens({ jwt: connection.password, refreshToken: connection.login });
    return true;
  }
}

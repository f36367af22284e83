import type { ConnectionRequest } from '~/core/src/common/data/models/connection/connection_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { sl, UseCase } from '~/platform/locator';

/** Gives the connection to the partner broker other tokens. */
export class UpdateConnectionUseCase extends UseCase {
  private readonly api = sl(MainApiService);

  async execute(request: ConnectionRequest): Promise<void> {
    const connections = await this.api.getConnections();
    const connection = connections.find(({ isBrisol }) => isBrisol);
    if (!connection?.connectionId) throw new Error('brisol connectionId is null');
    return this.api.updateConnection(String(connection.connectionId), request);
  }
}

import type { ConnectionRequest } from '~/core/src/common/data/models/connection/connection_model';
import { sl, UseCase } from '~/platform/locator';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';

/** Gives the connection to the partner broker other tokens. */
export class UpdateConnectionUseCase extends UseCase {
  private readonly repository = sl(HomeRepository);

  async execute(request: ConnectionRequest): Promise<void> {
    const connections = await this.repository.getConnections();
    const connection = connections.find(({ isBrisol }) => isBrisol);
    if (!connection?.connectionId) throw new Error('brisol connectionId is null');
    return this.repository.updateConnection(String(connection.connectionId), request);
  }
}

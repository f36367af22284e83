import type { ConnectionModel, ConnectionRequest } from '~/core/src/common/data/models/connection/connection_model';
import { ConnectionRepository } from '~/core/src/components/auth/data/repository/connection_repository';
import { sl, UseCase } from '~/platform/locator';

export class CreateConnectionUseCase extends UseCase {
  private readonly repository = sl(ConnectionRepository);

  execute(request: ConnectionRequest): Promise<ConnectionModel> {
    return this.repository.createConnection(request);
  }
}

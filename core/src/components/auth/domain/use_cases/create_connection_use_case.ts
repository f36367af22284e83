import type { ConnectionModel, ConnectionRequest } from '~/core/src/common/data/models/connection/connection_model';
import type { ConnectionRepository } from '~/core/src/components/auth/data/repository/connection_repository';

export class CreateConnectionUseCase {
  constructor(private readonly repository: ConnectionRepository) {}

  execute(request: ConnectionRequest): Promise<ConnectionModel> {
    return this.repository.createConnection(request);
  }
}

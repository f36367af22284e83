import type { ConnectionModel, ConnectionRequest } from '~/core/src/common/data/models/connection/connection_model';
import type { SessionModel, SessionRequest } from '~/core/src/common/data/models/session/session_model';
import type { MainApiService } from '~/core/src/common/data/network/services/main_api_service';

/** What trading needs on the server: a session, and the connection that binds it to the broker account. */
export class ConnectionRepository {
  constructor(private readonly api: MainApiService) {}

  getSessions(): Promise<readonly SessionModel[]> {
    return this.api.getSessions();
  }

  createSession(request: SessionRequest): Promise<SessionModel> {
    return this.api.createSession(request);
  }

  createConnection(request: ConnectionRequest): Promise<ConnectionModel> {
    return this.api.createConnection(request);
  }
}

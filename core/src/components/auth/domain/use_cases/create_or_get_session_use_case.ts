import { type SessionModel, SessionRequest } from '~/core/src/common/data/models/session/session_model';
import { CoreSecureStorage } from '~/core/src/common/data/storage/core_secure_storage';
import { ConnectionRepository } from '~/core/src/components/auth/data/repository/connection_repository';
import { sl, UseCase } from '~/platform/locator';

/** The client's session on the trading cloud, made when there is none. */
export class CreateOrGetSessionUseCase extends UseCase {
  private readonly repository = sl(ConnectionRepository);
  private readonly secureStorage = sl(CoreSecureStorage);

  async execute(): Promise<SessionModel> {
    const [session] = await this.repository.getSessions();
    if (session !== undefined) return session;
    const userId = await this.secureStorage.getUserId();
    if (userId === null) throw new Error('userId is empty');
    return this.repository.createSession(new SessionRequest({ userId, mode: 'Automatic', status: 'None' }));
  }
}

import { type SessionModel, SessionRequest } from '~/core/src/common/data/models/session/session_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { CoreSecureStorage } from '~/core/src/common/data/storage/core_secure_storage';
import { sl, UseCase } from '~/platform/locator';

/** The client's session on the trading cloud, made when there is none. */
export class CreateOrGetSessionUseCase extends UseCase {
  private readonly api = sl(MainApiService);
  private readonly secureStorage = sl(CoreSecureStorage);

  async execute(): Promise<SessionModel> {
    const [session] = await this.api.getSessions();
    if (session !== undefined) return session;
    const userId = await this.secureStorage.getUserId();
    if (userId === null) throw new Error('userId is empty');
    return this.api.createSession(new SessionRequest({ userId, mode: 'Automatic', status: 'None' }));
  }
}

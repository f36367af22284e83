import { CoreL10n } from '~/core/generated/l10n';
import { BrokerEnv } from '~/core/src/common/config/enums/broker_env';
import type { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import type { CoreSecureStorage } from '~/core/src/common/data/storage/core_secure_storage';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import type { HttpFailure, HttpRequest, Interceptor } from '~/platform/http/client';
import { GlobalNavigator } from '~/platform/router/global_navigator';

/**
 * Sends requests to the chosen environment with the client's key. A 401 or 403 signs the client out, except for requests
 * with `extra: { mayBeRefused: true }`.
 */
export class AuthorizedInterceptor implements Interceptor {
  constructor(
    private readonly secureStorage: CoreSecureStorage,
    private readonly appStorage: CoreAppStorage,
  ) {}

  async onRequest(request: HttpRequest): Promise<void> {
    request.baseUrl = await BrokerEnv.baseUrl(await this.appStorage.getBrokerEnv());
    request.headers['Api-Key'] = await this.secureStorage.getApiKey();
    request.headers['Api-Origin'] = 'LUNAVA';
  }

  async onError({ answer, request }: HttpFailure): Promise<void> {
    if ((answer?.status !== 401 && answer?.status !== 403) || request.extra.mayBeRefused === true) return;
    // A stale refusal, meant for a former client's key, would sign out the client who is here now.
    const key = request.headers['Api-Key'];
    if (key === null || key !== (await this.secureStorage.getApiKey())) return;
    // Tells the client only once when several requests are refused together, and nothing during a sign-out.
    const isTold = this.secureStorage.isBeingWiped;
    await this.secureStorage.deleteAll();
    if (isTold) return;
    // Not awaited: a navigation under way may itself wait for this call (deadlock).
    void GlobalNavigator.router?.replaceAllNamed('/launch');
    // Another device may have ended the session: the client has to know why they are back at the login.
    showOverlayError(CoreL10n.current.sessionEnded);
  }
}

import type { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import {
  type HttpAnswer,
  HttpClient,
  type HttpFailure,
  type HttpRequest,
  type Interceptor,
} from '~/platform/http/client';
import { settings } from '~/platform/settings';
import { OrvaneApiService } from '~/trading_app/core/network/api_services/orvane_api_service';
import type { SecureStorage } from '~/trading_app/core/storage/secure_storage';

/** Sends requests to the partner broker in the client's name, and again with a new token when the old one expired. */
export class BrisolInterceptor implements Interceptor {
  constructor(
    private readonly secureStorage: SecureStorage,
    private readonly appStorage: CoreAppStorage,
  ) {}

  async onRequest(request: HttpRequest): Promise<void> {
    const token = await this.secureStorage.getJwtToken();
    request.baseUrl = settings().orvaneUrls[await this.appStorage.getTraderEnv()];
    if (token !== null) request.headers.Authorization = `Bearer ${token}`;
    request.headers['X-BRISOL-ORIGINATOR'] = 'lunava';
  }

  async onError({ request, answer }: HttpFailure): Promise<HttpAnswer | undefined> {
    if (answer?.status !== 401 && answer?.status !== 403) return;
    const refreshToken = await this.secureStorage.getRefreshToken();
    if (!refreshToken) return;
    // Without interceptors, so that a second refusal is final.
    const http = new HttpClient({ baseUrl: request.baseUrl });
    const { jwt } = await SessionEnd.guard(new OrvaneApiService(http).refreshToken(refreshToken));
    if (!jwt) return;
    await this.secureStorage.setJwtToken(jwt);
    const { method, path, query, body, answerAs } = request;
    return http.send({ method, path, query, body, answerAs, headers: { Authorization: `Bearer ${jwt}` } });
  }
}

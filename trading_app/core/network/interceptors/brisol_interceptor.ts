import type { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import {
  type HttpAnswer,
  HttpClient,
  type HttpFailure,
  type HttpRequest,
  type Interceptor,
} from '~/platform/http/client';
import { settings } from '~/platform/settings';
import type { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { authorize, renewedToken } from './client_token';

/** Sends requests to the partner broker in the client's name, and again with a new token when the old one expired. */
export class BrisolInterceptor implements Interceptor {
  constructor(
    private readonly secureStorage: SecureStorage,
    private readonly appStorage: CoreAppStorage,
  ) {}

  async onRequest(request: HttpRequest): Promise<void> {
    await authorize(request, () => this.secureStorage.getJwtToken());
    request.baseUrl = settings().orvaneUrls[await this.appStorage.getTraderEnv()];
    request.headers['X-BRISOL-ORIGINATOR'] = 'lunava';
  }

  async onError(failure: HttpFailure): Promise<HttpAnswer | undefined> {
    const { baseUrl, method, path, query, body, answerAs } = failure.request;
    // Without interceptors: a second refusal is final, and leads to no endless retry.
    const http = new HttpClient({ baseUrl });
    const jwt = await renewedToken(failure, {
      signOn: http,
      getRefreshToken: () => this.secureStorage.getRefreshToken(),
      setToken: (token) => this.secureStorage.setJwtToken(token),
    });
    if (jwt === null) return;
    return http.send({ method, path, query, body, answerAs, headers: { Authorization: `Bearer ${jwt}` } });
  }
}

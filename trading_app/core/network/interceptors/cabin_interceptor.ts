import { HttpLogInterceptor } from '~/core/src/common/data/network/interceptors/http_log_interceptor';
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

/** Tells the cabinet which app acts. */
const marker = { userActionSource: 'Lunava' };

/** Without the cabinet's own interceptor, so that a second refusal is final. */
function plainClient(baseUrl: string): HttpClient {
  return new HttpClient({ baseUrl, interceptors: [new HttpLogInterceptor()] });
}

/** Sends requests to the cabinet in the client's name, and once more with a new token when the old one expired. */
export class CabinInterceptor implements Interceptor {
  constructor(
    private readonly secureStorage: SecureStorage,
    private readonly appStorage: CoreAppStorage,
  ) {}

  async onRequest(request: HttpRequest): Promise<void> {
    await authorize(request, () => this.secureStorage.quennaInvestToken());
    request.baseUrl = settings().cabinUrls[await this.appStorage.getTraderEnv()];
    request.query = { ...request.query, ...marker };
    const { body } = request;
    const isObject = typeof body === 'object' && body !== null && !Array.isArray(body) && !(body instanceof FormData);
    if (isObject) request.body = { ...body, ...marker };
  }

  async onError(failure: HttpFailure): Promise<HttpAnswer | undefined> {
    const jwt = await renewedToken(failure, {
      signOn: plainClient(settings().orvaneUrls[await this.appStorage.getTraderEnv()]),
      getRefreshToken: () => this.secureStorage.quennaInvestRefreshToken(),
      setToken: (token) => this.secureStorage.setQuennaInvestToken(token),
    });
    if (jwt === null) return;
    const { request } = failure;
    const headers = { ...request.headers, Authorization: `Bearer ${jwt}` };
    return plainClient(request.baseUrl).send({ ...request, headers });
  }
}

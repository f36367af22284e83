import { BrokerEnv } from '~/core/src/common/config/enums/broker_env';
import type { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import type { HttpRequest, Interceptor } from '~/platform/http/client';

/** Sends requests to the login of the chosen environment, as a guest. */
export class AuthInterceptor implements Interceptor {
  constructor(private readonly appStorage: CoreAppStorage) {}

  async onRequest(request: HttpRequest): Promise<void> {
    const env = await this.appStorage.getBrokerEnv();
    request.baseUrl = await BrokerEnv.proxyUrl(env);
    request.headers.Authorization = BrokerEnv.guestToken(env);
  }
}

import type { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import type { HttpRequest, Interceptor } from '~/platform/http/client';
import { settings } from '~/platform/settings';

/** Sends requests to the home broker's sign-on. */
export class OrvaneInterceptor implements Interceptor {
  constructor(private readonly appStorage: CoreAppStorage) {}

  async onRequest(request: HttpRequest): Promise<void> {
    request.headers['Accept-Language'] = 'ru-RU,ru;q=0.9,en-US;q=0.8,en;q=0.7';
    request.headers['X-BRISOL-ORIGINATOR'] = 'lunava';
    request.baseUrl = settings().orvaneUrls[await this.appStorage.getTraderEnv()];
  }
}

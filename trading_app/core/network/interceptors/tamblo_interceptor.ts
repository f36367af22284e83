import type { HttpRequest, Interceptor } from '~/platform/http/client';
import type { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { authorize } from './client_token';

/** Sends requests to the wallet service in the client's name. */
export class TambloInterceptor implements Interceptor {
  constructor(private readonly secureStorage: SecureStorage) {}

  async onRequest(request: HttpRequest): Promise<void> {
    await authorize(request, () => this.secureStorage.quennaInvestToken());
  }
}

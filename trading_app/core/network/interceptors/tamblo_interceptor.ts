import type { HttpRequest, Interceptor } from '~/platform/http/client';
import type { SecureStorage } from '~/trading_app/core/storage/secure_storage';

/** Sends requests to the wallet service in the client's name. */
export class TambloInterceptor implements Interceptor {
  constructor(private readonly secureStorage: SecureStorage) {}

  async onRequest(request: HttpRequest): Promise<void> {
    const token = await this.secureStorage.quennaInvestToken();
    if (token !== null) request.headers.Authorization = `Bearer ${token}`;
  }
}

import type { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import type { HttpRequest, Interceptor } from '~/platform/http/client';
import { settings } from '~/platform/settings';
import { KestorLang } from './kestor_lang';

/** Sends requests to the research provider, which answers in the client's language. */
export class KestorInterceptor implements Interceptor {
  constructor(private readonly appStorage: CoreAppStorage) {}

  async onRequest(request: HttpRequest): Promise<void> {
    const { kestorUrl, kestorApiKey } = settings();
    if (kestorApiKey) request.headers.Authorization = `Bearer ${kestorApiKey}`;
    request.baseUrl = kestorUrl;
    request.query = { ...request.query, lang: KestorLang.resolve(await this.appStorage.getLocale()) };
  }
}

import { HttpLogInterceptor } from '~/core/src/common/data/network/interceptors/http_log_interceptor';
import { NullOn404Interceptor } from '~/core/src/common/data/network/interceptors/null_on404_interceptor';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { HttpClient, type Interceptor } from '~/platform/http/client';
import { sl } from '~/platform/locator';
import { settings } from '~/platform/settings';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { AuthInterceptor } from './interceptors/auth_interceptor';
import { BrisolInterceptor } from './interceptors/brisol_interceptor';
import { CabinInterceptor } from './interceptors/cabin_interceptor';
import { KestorInterceptor } from './interceptors/kestor_interceptor';
import { OrvaneInterceptor } from './interceptors/orvane_interceptor';
import { TambloInterceptor } from './interceptors/tamblo_interceptor';

/** Signing in. */
export function createAuthHttpClient(): HttpClient {
  const interceptors = [new AuthInterceptor(sl(CoreAppStorage)), new HttpLogInterceptor()];
  return new HttpClient({ interceptors });
}

/** The partner broker. */
export function createBrisolHttpClient(): HttpClient {
  const log = new HttpLogInterceptor();
  // Failures stay out of the log: most are expired tokens, which this client renews.
  const successLog: Interceptor = {
    onRequest: (request) => log.onRequest(request),
    onAnswer: (answer) => log.onAnswer(answer),
  };
  const interceptors = [new BrisolInterceptor(sl(SecureStorage), sl(CoreAppStorage)), successLog];
  return new HttpClient({ interceptors });
}

/** The card-payment gateway. It answers with a redirect to the page where the client pays, which the caller opens. */
export function createPayanywayHttpClient(): HttpClient {
  return new HttpClient({
    baseUrl: settings().payanywayUrl,
    followRedirects: false,
    isSuccess: (status) => status < 500,
  });
}

/** The home broker's cabinet. It makes documents, sends codes and asks other banks before it answers. */
export function createCabinApiClient(): HttpClient {
  const interceptors = [new HttpLogInterceptor(), new CabinInterceptor(sl(SecureStorage), sl(CoreAppStorage))];
  return new HttpClient({ receiveTimeout: 60_000, interceptors });
}

/** The home broker's single sign-on. */
export function createOrvaneApiClient(): HttpClient {
  const interceptors = [new OrvaneInterceptor(sl(CoreAppStorage)), new HttpLogInterceptor()];
  return new HttpClient({ interceptors });
}

/** The wallet service. */
export function createTambloApiClient(): HttpClient {
  const interceptors = [new TambloInterceptor(sl(SecureStorage)), new HttpLogInterceptor()];
  return new HttpClient({ baseUrl: settings().tambloUrl, interceptors });
}

/** The research provider. */
export function createKestorApiClient(): HttpClient {
  const interceptors = [
    new KestorInterceptor(sl(CoreAppStorage)),
    new NullOn404Interceptor(),
    new HttpLogInterceptor(),
  ];
  return new HttpClient({ interceptors });
}

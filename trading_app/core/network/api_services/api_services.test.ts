import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { configure } from '~/core/testing/remote_config';
import { HttpClient, type Interceptor } from '~/platform/http/client';
import { readSettings } from '~/platform/settings';
import { FakeWire } from '~/platform/testing/wire';
import exampleSettings from '~/settings.example.json';
import { AuthInterceptor } from '~/trading_app/core/network/interceptors/auth_interceptor';
import { KestorInterceptor } from '~/trading_app/core/network/interceptors/kestor_interceptor';
import { OrvaneInterceptor } from '~/trading_app/core/network/interceptors/orvane_interceptor';
import { TambloInterceptor } from '~/trading_app/core/network/interceptors/tamblo_interceptor';
import type { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { AuthApiService } from './auth_api_service';
import { KestorApiService } from './kestor_api_service';
import { OrvaneApiService } from './orvane_api_service';
import { PayanywayApiService } from './payanyway_api_service';
import { TambloApiService } from './tamblo_api_service';

const defaults = { brokerEnv: 'prod', traderEnv: 'prod', locale: 'hy' as string | null, token: 'jwt' as string | null };
const stored = { ...defaults };
const appStorage = {
  getBrokerEnv: async () => stored.brokerEnv,
  getTraderEnv: async () => stored.traderEnv,
  getLocale: async () => stored.locale,
} as CoreAppStorage;
const secureStorage = { quennaInvestToken: async () => stored.token } as SecureStorage;

/** Has every field that one of the records requires. */
const answer = {
  ...{ asOf: 'now', pricesAsOf: 'now', items: [], groups: [], picks: [], skipped: [], range: '1y', summary: {} },
  benchmark: { key: 'k', name: 'n', returns: 'r', proxy: 'p' },
};
let wire: FakeWire;

function clientWith(...interceptors: Interceptor[]): HttpClient {
  return new HttpClient({
    baseUrl: 'https://api.example',
    interceptors,
    transport: (request) => wire.transport(request),
  });
}

const auth = new AuthApiService(clientWith(new AuthInterceptor(appStorage)));
const orvane = new OrvaneApiService(clientWith(new OrvaneInterceptor(appStorage)));
const tamblo = new TambloApiService(clientWith(new TambloInterceptor(secureStorage)));
const kestor = new KestorApiService(clientWith(new KestorInterceptor(appStorage)));

const configured: Readonly<Record<string, string>> = {
  prodProxyUrl: 'https://login.velkor.example',
  prodGuestToken: 'guest',
  testProxyUrl: 'https://login-test.velkor.example',
  testGuestToken: 'tester',
};

beforeEach(() => {
  Object.assign(stored, defaults);
  wire = new FakeWire(`200 ${JSON.stringify(answer)}`);
  readSettings({ ...exampleSettings, kestorApiKey: 'key' });
  configure((key) => configured[key]);
});

const user = { login: '+374', culture: 'hy-AM' };
const payment = { lang: 'hy', account: '1', description: 'd', billNo: '12', amount: '5000.0' };
const asGuest = { Authorization: 'guest' };
const asOriginator = { 'Accept-Language': 'ru-RU,ru;q=0.9,en-US;q=0.8,en;q=0.7', 'X-BRISOL-ORIGINATOR': 'lunava' };
const asClient = { Authorization: 'Bearer jwt' };
const withKey = { Authorization: 'Bearer key' };

it.each<[request: string, headers: Record<string, string>, call: () => Promise<unknown>]>([
  [
    'POST https://login.velkor.example/client/users/otp/send?reset=false {"login":"+374","culture":"hy-AM"}',
    { ...asGuest, 'cf-turnstile-response': 'c' },
    () => auth.sendOtp({ ...user, reset: false, captchaToken: 'c' }),
  ],
  [
    'POST https://login.velkor.example/client/users/otp/send?reset=true {"login":"+374","culture":"hy-AM"}',
    asGuest,
    () => auth.sendOtp({ ...user, reset: true }),
  ],
  [
    'POST https://login.velkor.example/client/users/otp/verify {"login":"+374","otp":"1","culture":"hy-AM"}',
    asGuest,
    () => auth.verifyOtp({ ...user, otp: '1' }),
  ],
  [
    'POST https://login.velkor.example/client/users/login {"login":"+374","password":"p","otp":"1","culture":"hy-AM","pushApp":"VELKOR.INVEST"}',
    asGuest,
    () => auth.login({ ...user, password: 'p', otp: '1', pushToken: null, pushApp: 'VELKOR.INVEST' }),
  ],
  [
    'POST https://login.velkor.example/client/users {"login":"+374","password":"p","culture":"hy-AM","otp":"1"}',
    asGuest,
    () => auth.createPassword({ ...user, password: 'p', otp: '1' }),
  ],
  [
    'POST https://login.velkor.example/client/users/otp/reset {"login":"+374","password":"p","otp":"1","culture":"hy-AM"}',
    asGuest,
    () => auth.resetPassword({ ...user, password: 'p', otp: '1' }),
  ],
  [
    'POST https://api.orvane.example/sso-auth/client {"credentials":{"login":"l","password":"p","twoFactorPin":null},"client_id":"SingleSignOn","redirect_url":"//cabinet-dev.orvane.example/auth/callback/"}',
    asOriginator,
    () => orvane.auth({ login: 'l', password: 'p', twoFactorPin: null }),
  ],
  [
    'POST https://api.orvane.example/auth/actions/refresh {"refreshToken":"r"}',
    asOriginator,
    () => orvane.refreshToken('r'),
  ],
  [
    'POST https://api.example/api/MerchantPayment/GetPayment {"EDP_LANGUAGE":"hy","EDP_REC_ACCOUNT":"1","EDP_DESCRIPTION":"d","EDP_BILL_NO":"12","EDP_AMOUNT":"5000.0"}',
    asClient,
    () => tamblo.getTambloPayment(payment),
  ],
  ['GET https://api.kestor.example/v2/research/BRK%2FB?lang=hy', withKey, () => kestor.getResearch('BRK/B', 'en')],
  [
    'POST https://api.kestor.example/v2/portfolio/build?lang=hy {"a":1}',
    withKey,
    () => kestor.buildPortfolio({ a: 1 }),
  ],
])('sends %s', async (request, headers, call) => {
  await call();
  expect(await wire.lines()).toEqual([request]);
  const type = request.startsWith('GET') ? {} : { 'Content-Type': 'application/json' };
  expect(wire.sent[0]?.headers).toEqual({ ...type, ...headers });
});

it('follows a change of the environment, the token and the key', async () => {
  Object.assign(stored, { brokerEnv: 'test', traderEnv: 'dev', token: null });
  readSettings({ ...exampleSettings, kestorApiKey: null });
  await auth.resetPassword({ ...user, password: 'p', otp: '1' });
  await orvane.refreshToken('r');
  await tamblo.getTambloPayment(payment);
  await kestor.getThemes();
  expect(wire.sent.map(({ url, headers }) => [new URL(url).host, headers.Authorization])).toEqual([
    ['login-test.velkor.example', 'tester'],
    ['api-dev.orvane.example', undefined],
    ['api.example', undefined],
    ['api.kestor.example', undefined],
  ]);
});

it('always posts the fields of the card-payment form in the same order', async () => {
  const form = {
    followup: 'false',
    javascriptEnabled: 'true',
    'paymentSystem.unitId': '14',
    'paymentSystem.limitIds': '13',
    MNT_SIGNATURE: '12',
    MNT_RETURN_URL: '11',
    MNT_FAIL_URL: '10',
    MNT_SUCCESS_URL: '9',
    MNT_TEST_MODE: '8',
    MNT_SUBSCRIBER_ID: '7',
    MNT_CURRENCY_CODE: '6',
    MNT_AMOUNT: '5',
    MNT_TRANSACTION_ID: '4',
    MNT_ID: '3',
  };
  await new PayanywayApiService(clientWith()).topUpPay(form);
  const entries = Object.entries(form).reverse();
  expect(await wire.lines()).toEqual([
    `POST https://api.example/assistant.htm ${entries.map((entry) => entry.join('=')).join(' ')}`,
  ]);
});

it('reads an empty answer as no research', async () => {
  wire.answers = ['200 '];
  expect(await kestor.getResearch('X', 'en')).toBeNull();
});

afterEach(() => vi.unstubAllGlobals());

it.each([
  ['HY', 'ru-RU', 'hy'],
  ['ALL', 'ru-RU', 'all'],
  ['fr', 'ru-RU', 'ru'],
  [null, 'hy', 'hy'],
  [null, 'de-DE', 'en'],
])('asks for research in the language of %s on a phone in %s', async (locale, language, lang) => {
  vi.stubGlobal('navigator', { language });
  stored.locale = locale;
  await kestor.getThemes();
  expect(new URL(wire.sent[0]?.url ?? '').searchParams.get('lang')).toBe(lang);
});

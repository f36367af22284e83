import { beforeEach, expect, it, vi } from 'vitest';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import type { WireRequest } from '~/platform/http/transport';
import { locator } from '~/platform/locator';
import { readSettings } from '~/platform/settings';
import exampleSettings from '~/settings.example.json';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { createCabinApiClient } from '~/trading_app/core/network/http_clients';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';

/** Answers as in '200 {}', in the order in which they are given. */
const wire = vi.hoisted(() => ({ answers: [] as string[], sent: [] as WireRequest[] }));

vi.mock(import('~/platform/http/transport'), async (original) => ({
  ...(await original()),
  platformTransport: async (request) => {
    const answer = wire.answers[wire.sent.length] as string;
    wire.sent.push(request);
    const body = new TextEncoder().encode(answer.slice(4));
    return { status: Number.parseInt(answer, 10), headers: { 'content-type': 'application/json' }, body };
  },
}));

const { cabinUrls, orvaneUrls } = exampleSettings;
const secrets = new Map<string, string>();
const appStorage = { env: 'prod' };
let api: CabinApiService;

beforeEach(() => {
  wire.sent.length = 0;
  appStorage.env = 'prod';
  secrets.clear();
  secrets.set('quenna_invest_token_key', 'old').set('quenna_invest_refresh_token', 'refresh');
  readSettings(exampleSettings);
  const store = {
    read: async (key: string) => secrets.get(key) ?? null,
    write: async (key: string, value: string) => void secrets.set(key, value),
  };
  locator.singleton(SecureStorage, new SecureStorage(store as never));
  locator.singleton(CoreAppStorage, { getTraderEnv: async () => appStorage.env } as never);
  api = new CabinApiService(createCabinApiClient());
});

const lines = () =>
  wire.sent.map(({ method, url, headers, body }) => {
    const text = body === null ? '' : new TextDecoder().decode(body);
    return [`${method} ${url}`, headers.Authorization, text];
  });

it('goes to the chosen environment, marked and with the token if there is one', async () => {
  wire.answers = ['200 t', '200 []', '200 {}'];
  await api.registerPhone('+374', 'c');
  secrets.clear();
  appStorage.env = 'dev';
  await api.getRequisites();
  await api.createAdditionalAccount('5');
  expect(lines()).toEqual([
    [
      `POST ${cabinUrls.prod}/ClientRegistration/register-phone?userActionSource=Lunava`,
      'Bearer old',
      '{"phoneNumber":"+374","userActionSource":"Lunava","turnstileToken":"c"}',
    ],
    [`GET ${cabinUrls.dev}/bankdetails?userActionSource=Lunava`, undefined, ''],
    [
      `POST ${cabinUrls.dev}/clientregistration/5/portfolio?userActionSource=Lunava`,
      undefined,
      '{"marketProviderId":"DUV","userActionSource":"Lunava"}',
    ],
  ]);
});

it.each([401, 403])('renews the token after a %d at the sign-on, and repeats the request as it was', async (status) => {
  wire.answers = [`${status} {}`, '200 {"jwt":"new","refreshToken":"other"}', '200 "t"'];
  appStorage.env = 'dev';
  const confirm = { login: '+374', confirmationCode: '1', token: 't' };
  expect(await api.confirmLogin(confirm)).toBe('"t"');

  const url = `POST ${cabinUrls.dev}/ClientRegistration/confirm-login?userActionSource=Lunava`;
  const body = JSON.stringify({ ...confirm, userActionSource: 'Lunava' });
  expect(lines()).toEqual([
    [url, 'Bearer old', body],
    [`POST ${orvaneUrls.dev}/auth/actions/refresh`, undefined, '{"refreshToken":"refresh"}'],
    [url, 'Bearer new', body],
  ]);
  expect(Object.fromEntries(secrets)).toEqual({
    quenna_invest_token_key: 'new',
    quenna_invest_refresh_token: 'refresh',
  });
});

it.each<[what: string, refreshToken: string, answers: string[], failure: string, token: string]>([
  ['there is no refresh token', '', ['401 "first"'], 'first', 'old'],
  ['the refusal has another reason', 'refresh', ['404 "first"'], 'first', 'old'],
  ['the renewal is refused', 'refresh', ['403 "first"', '401 "renewal"'], 'renewal', 'old'],
  ['the renewal brings no token', 'refresh', ['401 "first"', '200 {}'], 'first', 'old'],
  ['the repeat is refused', 'refresh', ['401 "first"', '200 {"jwt":"new"}', '401 "repeat"'], 'repeat', 'new'],
])('gives up when %s', async (_what, refreshToken, answers, failure, token) => {
  wire.answers = answers;
  secrets.set('quenna_invest_refresh_token', refreshToken);
  await expect(api.getRequisites()).rejects.toMatchObject({ kind: 'badResponse', answer: { data: failure } });
  expect(wire.sent).toHaveLength(answers.length);
  expect(secrets.get('quenna_invest_token_key')).toBe(token);
});

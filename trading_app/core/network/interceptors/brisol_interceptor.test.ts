import { beforeEach, expect, it, vi } from 'vitest';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import type { WireRequest } from '~/platform/http/transport';
import { locator } from '~/platform/locator';
import { readSettings } from '~/platform/settings';
import exampleSettings from '~/settings.example.json';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { createBrisolHttpClient } from '~/trading_app/core/network/http_clients';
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

const { prod, dev } = exampleSettings.orvaneUrls;
const secrets = new Map<string, string>();
const appStorage = { env: 'prod' };
let api: BrisolApiService;

beforeEach(() => {
  wire.sent.length = 0;
  appStorage.env = 'prod';
  secrets.clear();
  secrets.set('brisol_jwt_token', 'old').set('brisol_refresh_token', 'refresh');
  readSettings(exampleSettings);
  const store = {
    read: async (key: string) => secrets.get(key) ?? null,
    write: async (key: string, value: string) => void secrets.set(key, value),
  };
  locator.singleton(SecureStorage, new SecureStorage(store as never));
  locator.singleton(CoreAppStorage, { getTraderEnv: async () => appStorage.env } as never);
  api = new BrisolApiService(createBrisolHttpClient());
});

it('goes to the chosen environment, with the token if there is one', async () => {
  wire.answers = ['200 {}', '200 {}'];
  await api.topicTypes();
  secrets.clear();
  appStorage.env = 'dev';
  await api.topicTypes();
  expect(wire.sent.map(({ url, headers }) => [url, headers])).toEqual([
    [`${prod}/messagesapi/v1/client/topictypes`, { Authorization: 'Bearer old', 'X-BRISOL-ORIGINATOR': 'lunava' }],
    [`${dev}/messagesapi/v1/client/topictypes`, { 'X-BRISOL-ORIGINATOR': 'lunava' }],
  ]);
});

it.each([401, 403])('renews the token after a %d and repeats the request as it was', async (status) => {
  const renewal = '200 {"jwt":"new","refreshToken":"other"}';
  wire.answers = [`${status} {}`, renewal, '200 {"title":"Signed"}', `${status} {}`, renewal, '200 %PDF'];
  const signed = await api.signOtpOperation({ agreementNumber: 'A-1', confirmationCode: '1', operationId: 7 });
  const report = await api.downloadTaxReport(5, { year: 2023, company: 'AP' });
  expect([signed.title, new TextDecoder().decode(report)]).toEqual(['Signed', '%PDF']);

  const [first, refresh, repeated, download, , downloaded] = wire.sent;
  expect(refresh).toMatchObject({ method: 'POST', url: `${prod}/auth/actions/refresh` });
  expect(refresh?.headers).toEqual({ 'Content-Type': 'application/json' });
  expect(new TextDecoder().decode(refresh?.body as Uint8Array)).toBe('{"refreshToken":"refresh"}');
  expect(repeated).toMatchObject({ method: 'PUT', url: first?.url, body: first?.body });
  expect(repeated?.headers).toEqual({ 'Content-Type': 'application/json', Authorization: 'Bearer new' });
  expect(downloaded?.url).toBe(download?.url);
  expect(Object.fromEntries(secrets)).toEqual({ brisol_jwt_token: 'new', brisol_refresh_token: 'refresh' });
});

it.each<[what: string, refreshToken: string, answers: string[], failure: string, token: string]>([
  ['there is no refresh token', '', ['401 "first"'], 'first', 'old'],
  ['the refusal has another reason', 'refresh', ['500 "first"'], 'first', 'old'],
  ['the renewal is refused', 'refresh', ['401 "first"', '401 "renewal"'], 'renewal', 'old'],
  ['the renewal brings no token', 'refresh', ['401 "first"', '200 {}'], 'first', 'old'],
  ['the repeat is refused', 'refresh', ['401 "first"', '200 {"jwt":"new"}', '401 "repeat"'], 'repeat', 'new'],
])('gives up when %s', async (_what, refreshToken, answers, failure, token) => {
  wire.answers = answers;
  secrets.set('brisol_refresh_token', refreshToken);
  await expect(api.topicTypes()).rejects.toMatchObject({ kind: 'badResponse', answer: { data: failure } });
  expect(wire.sent).toHaveLength(answers.length);
  expect(secrets.get('brisol_jwt_token')).toBe(token);
});

import { beforeEach, describe, expect, it, vi } from 'vitest';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { locator } from '~/platform/locator';
import { readSettings } from '~/platform/settings';
import { storeIn } from '~/platform/testing/secrets';
import { FakeWire } from '~/platform/testing/wire';
import exampleSettings from '~/settings.example.json';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { createBrisolHttpClient, createCabinApiClient } from '~/trading_app/core/network/http_clients';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';

vi.mock(import('~/platform/http/transport'), async (original) => ({
  ...(await original()),
  platformTransport: (request) => {
    const answer = wire.transport(request);
    if (wire.sent.length === nextClientAt) signInAsNext();
    return answer;
  },
}));

const { cabinUrls, orvaneUrls } = exampleSettings;
const signedIn = {
  brisol_jwt_token: 'old',
  brisol_refresh_token: 'refresh',
  quenna_invest_token_key: 'old',
  quenna_invest_refresh_token: 'refresh',
};
const renewal = '200 {"jwt":"new","refreshToken":"other"}';

let wire: FakeWire;
/** Another client signs in while the request with this number is under way. 0 for none. */
let nextClientAt: number;
let secrets: Map<string, string>;
let env: string;
let partner: BrisolApiService;
let cabinet: CabinApiService;

beforeEach(() => {
  wire = new FakeWire('200 {}');
  nextClientAt = 0;
  secrets = new Map(Object.entries(signedIn));
  env = 'prod';
  readSettings(exampleSettings);
  locator.singleton(SecureStorage, new SecureStorage(storeIn(secrets)));
  locator.standIn(CoreAppStorage, { getTraderEnv: async () => env });
  partner = new BrisolApiService(createBrisolHttpClient());
  cabinet = new CabinApiService(createCabinApiClient());
});

const authorizations = () => wire.sent.map(({ headers }) => headers.Authorization);

describe('the partner broker', () => {
  it('is called in the chosen environment, with the token if there is one', async () => {
    await partner.topicTypes();
    secrets.clear();
    env = 'dev';
    await partner.topicTypes();
    expect(wire.sent.map(({ url, headers }) => [url, headers])).toEqual([
      [
        `${orvaneUrls.prod}/messagesapi/v1/client/topictypes`,
        { Authorization: 'Bearer old', 'X-BRISOL-ORIGINATOR': 'lunava' },
      ],
      [`${orvaneUrls.dev}/messagesapi/v1/client/topictypes`, { 'X-BRISOL-ORIGINATOR': 'lunava' }],
    ]);
  });

  it.each([401, 403])('gets its request again with a new token after a %d', async (status) => {
    wire.answers = [`${status} {}`, renewal, '200 {"title":"Signed"}', `${status} {}`, renewal, '200 %PDF'];
    const signed = await partner.signOtpOperation({ agreementNumber: 'A-1', confirmationCode: '1', operationId: 7 });
    const report = await partner.downloadTaxReport(5, { year: 2023, company: 'AP' });
    expect([signed.title, new TextDecoder().decode(report)]).toEqual(['Signed', '%PDF']);

    const lines = await wire.lines();
    expect(lines[1]).toBe(`POST ${orvaneUrls.prod}/auth/actions/refresh {"refreshToken":"refresh"}`);
    expect([lines[2], lines[5]]).toEqual([lines[0], lines[3]]);
    const json = { 'Content-Type': 'application/json' };
    expect(wire.sent.slice(0, 3).map(({ headers }) => headers)).toEqual([
      { ...json, Authorization: 'Bearer old', 'X-BRISOL-ORIGINATOR': 'lunava' },
      json,
      { ...json, Authorization: 'Bearer new' },
    ]);
    expect(Object.fromEntries(secrets)).toEqual({ ...signedIn, brisol_jwt_token: 'new' });
  });
});

describe('the cabinet', () => {
  it('is called in the chosen environment, marked and with the token if there is one', async () => {
    wire.answers = ['200 t', '200 []', '200 {}'];
    await cabinet.registerPhone('+374', 'c');
    secrets.clear();
    env = 'dev';
    await cabinet.getRequisites();
    await cabinet.createAdditionalAccount('5');
    expect(await wire.lines()).toEqual([
      `POST ${cabinUrls.prod}/ClientRegistration/register-phone?userActionSource=Lunava ` +
        '{"phoneNumber":"+374","userActionSource":"Lunava","turnstileToken":"c"}',
      `GET ${cabinUrls.dev}/bankdetails?userActionSource=Lunava`,
      `POST ${cabinUrls.dev}/clientregistration/5/portfolio?userActionSource=Lunava ` +
        '{"marketProviderId":"DUV","userActionSource":"Lunava"}',
    ]);
    expect(authorizations()).toEqual(['Bearer old', undefined, undefined]);
  });

  it.each([401, 403])('gets its request again with a new token of the sign-on after a %d', async (status) => {
    wire.answers = [`${status} {}`, renewal, '200 "t"'];
    env = 'dev';
    expect(await cabinet.confirmLogin({ login: '+374', confirmationCode: '1', token: 't' })).toBe('t');

    const [first, refresh, repeated] = await wire.lines();
    expect(refresh).toBe(`POST ${orvaneUrls.dev}/auth/actions/refresh {"refreshToken":"refresh"}`);
    expect(repeated).toBe(first);
    expect(authorizations()).toEqual(['Bearer old', undefined, 'Bearer new']);
    expect(wire.sent.map(({ receiveTimeout }) => receiveTimeout)).toEqual([60_000, 15_000, 60_000]);
    expect(Object.fromEntries(secrets)).toEqual({ ...signedIn, quenna_invest_token_key: 'new' });
  });
});

it('says that a refused request has done nothing when the renewal gets no answer', async () => {
  wire.answers = ['401 {}', 'connectionLost'];
  const refused = await cabinet.getReplenishmentOrder({ portfolioId: 1, amount: 5 }).catch((failure) => failure);
  expect([refused.kind, refused.isUnanswered]).toEqual(['connectionError', false]);
});

function signInAsNext(): void {
  SessionEnd.raise();
  for (const key of secrets.keys()) secrets.set(key, 'next');
}

describe.each([
  ['the partner broker', () => partner.topicTypes()],
  ['the cabinet', () => cabinet.getRequisites()],
])("a former client's request to %s", (_backend, call) => {
  it.each([
    ['it is refused', 1],
    ['the token is renewed', 2],
  ])('is not repeated by the next client, who comes while %s', async (_when, requests) => {
    wire.answers = ['401 "first"', renewal, '200 []'];
    nextClientAt = requests;
    await expect(call()).rejects.toThrow();
    expect(wire.sent).toHaveLength(requests);
    expect([...secrets.values()]).toEqual(['next', 'next', 'next', 'next']);
  });
});

describe.each([
  ['the partner broker', 'brisol_jwt_token', 'brisol_refresh_token', () => partner.topicTypes()],
  ['the cabinet', 'quenna_invest_token_key', 'quenna_invest_refresh_token', () => cabinet.getRequisites()],
])('a refusal of %s stands', (_backend, tokenKey, refreshTokenKey, call) => {
  it.each<[when: string, refreshToken: string, answers: string[], failure: string, token: string]>([
    ['there is no refresh token', '', ['401 "first"'], 'first', 'old'],
    ['it has another reason', 'refresh', ['500 "first"'], 'first', 'old'],
    ['the renewal is refused', 'refresh', ['403 "first"', '401 "renewal"'], 'renewal', 'old'],
    ['the renewal brings no token', 'refresh', ['401 "first"', '200 {}'], 'first', 'old'],
    ['the repeat is refused', 'refresh', ['401 "first"', '200 {"jwt":"new"}', '401 "repeat"'], 'repeat', 'new'],
  ])('when %s', async (_when, refreshToken, answers, failure, token) => {
    wire.answers = answers;
    secrets.set(refreshTokenKey, refreshToken);
    await expect(call()).rejects.toMatchObject({ kind: 'badResponse', answer: { data: failure } });
    expect(wire.sent).toHaveLength(answers.length);
    expect(secrets.get(tokenKey)).toBe(token);
  });
});

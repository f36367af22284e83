import { beforeEach, expect, it, vi } from 'vitest';
import { LogPoolManager } from '~/core/src/common/data/network/log_pool_manager';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { configure } from '~/core/testing/remote_config';
import type { HttpClient } from '~/platform/http/client';
import { locator } from '~/platform/locator';
import { readSettings } from '~/platform/settings';
import { storeIn } from '~/platform/testing/secrets';
import { FakeWire } from '~/platform/testing/wire';
import exampleSettings from '~/settings.example.json';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import {
  createAuthHttpClient,
  createBrisolHttpClient,
  createCabinApiClient,
  createKestorApiClient,
  createOrvaneApiClient,
  createPayanywayHttpClient,
  createTambloApiClient,
} from './http_clients';

vi.mock(import('~/platform/http/transport'), async (original) => ({
  ...(await original()),
  platformTransport: (request) => wire.transport(request),
}));

let wire: FakeWire;

const { orvaneUrls, cabinUrls, payanywayUrl, tambloUrl, kestorUrl } = exampleSettings;
const pool = LogPoolManager.getInstance();

beforeEach(() => {
  wire = new FakeWire('500 ');
  pool.clear();
  readSettings(exampleSettings);
  const appStorage = {
    getBrokerEnv: async () => 'prod',
    getTraderEnv: async () => 'prod',
    getLocale: async () => 'ru',
  };
  locator.standIn(CoreAppStorage, appStorage);
  locator.singleton(SecureStorage, new SecureStorage(storeIn(new Map())));
  configure(() => 'https://login.velkor.example');
});

it.each<[create: () => HttpClient, url: string, receiveTimeout: number, logged: string]>([
  [createAuthHttpClient, 'https://login.velkor.example/x', 15_000, 'the failure'],
  [createBrisolHttpClient, `${orvaneUrls.prod}/x`, 15_000, 'the request'],
  [createPayanywayHttpClient, `${payanywayUrl}/x`, 15_000, 'nothing'],
  [createCabinApiClient, `${cabinUrls.prod}/x?userActionSource=Lunava`, 60_000, 'the failure'],
  [createOrvaneApiClient, `${orvaneUrls.prod}/x`, 15_000, 'the failure'],
  [createTambloApiClient, `${tambloUrl}/x`, 15_000, 'the failure'],
  [createKestorApiClient, `${kestorUrl}/x?lang=ru`, 15_000, 'the failure'],
])('%o calls %s, waits %s ms and logs %s', async (create, url, receiveTimeout, logged) => {
  await expect(create().send({ path: '/x' })).rejects.toMatchObject({ answer: { status: 500 } });
  expect(wire.sent).toMatchObject([{ url, connectTimeout: 15_000, receiveTimeout }]);
  const [entry] = pool.logMap.values();
  expect(entry === undefined ? 'nothing' : entry.errOptions ? 'the failure' : 'the request').toBe(logged);
});

it.each([302, 404])('does not take a %d of the card-payment gateway for a failure', async (status) => {
  wire.answers = [`${status} `];
  wire.headers = { location: '/pay' };
  expect(await createPayanywayHttpClient().send({ path: '/x' })).toMatchObject({
    status,
    headers: { location: '/pay' },
  });
  expect(wire.sent).toHaveLength(1);
});

it('reads a 404 of the research provider as null where a request allows that', async () => {
  wire.answers = ['404 '];
  const request = { path: '/x', extra: { nullOn404: true } };
  expect((await createKestorApiClient().send(request)).data).toBeNull();
  await expect(createAuthHttpClient().send(request)).rejects.toMatchObject({ answer: { status: 404 } });
});

import { beforeEach, expect, it, vi } from 'vitest';
import { LogPoolManager } from '~/core/src/common/data/network/log_pool_manager';
import { CoreRemoteConfig } from '~/core/src/common/data/remote_config/core_remote_config';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import type { HttpClient } from '~/platform/http/client';
import type { WireRequest } from '~/platform/http/transport';
import { locator } from '~/platform/locator';
import { readSettings } from '~/platform/settings';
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

const wire = vi.hoisted(() => ({ status: 200, sent: [] as WireRequest[] }));

vi.mock(import('~/platform/http/transport'), async (original) => ({
  ...(await original()),
  platformTransport: async (request) => {
    wire.sent.push(request);
    return { status: wire.status, headers: { location: '/pay' }, body: new Uint8Array() };
  },
}));

const { orvaneUrls, cabinUrls, payanywayUrl, tambloUrl, kestorUrl } = exampleSettings;
const pool = LogPoolManager.getInstance();

beforeEach(() => {
  wire.sent.length = 0;
  pool.clear();
  readSettings(exampleSettings);
  const appStorage = {
    getBrokerEnv: async () => 'prod',
    getTraderEnv: async () => 'prod',
    getLocale: async () => 'ru',
  };
  locator.singleton(CoreAppStorage, appStorage as never);
  locator.singleton(SecureStorage, new SecureStorage({ read: async () => null } as never));
  locator.singleton(CoreRemoteConfig, {
    ensureValues: async () => {},
    getString: () => 'https://login.velkor.example',
  } as never);
});

it.each<[create: () => HttpClient, url: string, receiveTimeout: number | null, logged: string]>([
  [createAuthHttpClient, 'https://login.velkor.example/x', 15_000, 'the failure'],
  [createBrisolHttpClient, `${orvaneUrls.prod}/x`, 15_000, 'the request'],
  [createPayanywayHttpClient, `${payanywayUrl}/x`, 15_000, 'nothing'],
  [createCabinApiClient, `${cabinUrls.prod}/x?userActionSource=Lunava`, null, 'the failure'],
  [createOrvaneApiClient, `${orvaneUrls.prod}/x`, 15_000, 'the failure'],
  [createTambloApiClient, `${tambloUrl}/x`, 15_000, 'the failure'],
  [createKestorApiClient, `${kestorUrl}/x?lang=ru`, 15_000, 'the failure'],
])('%o calls %s, waits %s ms and logs %s', async (create, url, receiveTimeout, logged) => {
  wire.status = 500;
  await expect(create().send({ path: '/x' })).rejects.toMatchObject({ answer: { status: 500 } });
  expect(wire.sent).toMatchObject([{ url, connectTimeout: 15_000, receiveTimeout }]);
  const [entry] = pool.logMap.values();
  expect(entry === undefined ? 'nothing' : entry.errOptions ? 'the failure' : 'the request').toBe(logged);
});

it.each([302, 404])('hands a %d of the card-payment gateway on', async (status) => {
  wire.status = status;
  expect(await createPayanywayHttpClient().send({ path: '/x' })).toMatchObject({
    status,
    headers: { location: '/pay' },
  });
  expect(wire.sent).toMatchObject([{ followRedirects: false }]);
});

it('takes a 404 for nothing where the research provider may have nothing', async () => {
  wire.status = 404;
  const request = { path: '/x', extra: { nullOn404: true } };
  expect((await createKestorApiClient().send(request)).data).toBeNull();
  await expect(createAuthHttpClient().send(request)).rejects.toMatchObject({ answer: { status: 404 } });
});

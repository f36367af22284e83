import { beforeEach, expect, it, vi } from 'vitest';
import { CoreRemoteConfig } from '~/core/src/common/data/remote_config/core_remote_config';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { CoreSecureStorage } from '~/core/src/common/data/storage/core_secure_storage';
import type { WireRequest } from '~/platform/http/transport';
import { locator } from '~/platform/locator';
import { GlobalNavigator } from '~/platform/router/global_navigator';
import type { StackRouter } from '~/platform/router/routers';
import { readSettings } from '~/platform/settings';
import exampleSettings from '~/settings.example.json';
import { MainApiService } from '../services/main_api_service';

const wire = vi.hoisted(() => ({ status: 200, sent: [] as WireRequest[] }));

vi.mock(import('~/platform/http/transport'), async (original) => ({
  ...(await original()),
  platformTransport: async (request) => {
    wire.sent.push(request);
    const body = new TextEncoder().encode('{"message":"Closed"}');
    return { status: wire.status, headers: { 'content-type': 'application/json' }, body };
  },
}));

const appStorage = { env: 'prod' };
const secrets = new Map<string, string>();
const visited: string[] = [];
let api: MainApiService;

beforeEach(() => {
  wire.status = 200;
  wire.sent.length = 0;
  visited.length = 0;
  secrets.set('api_key', 'key');
  readSettings(exampleSettings);
  const store = { read: async (key: string) => secrets.get(key) ?? null, deleteAll: async () => secrets.clear() };
  locator.singleton(CoreSecureStorage, new CoreSecureStorage(store as never));
  locator.singleton(CoreAppStorage, { getBrokerEnv: async () => appStorage.env } as never);
  locator.singleton(CoreRemoteConfig, {
    ensureValues: async () => {},
    getString: (key: string) => `https://${key}.velkor.example/`,
  } as never);
  GlobalNavigator.router = { replaceAllNamed: async (path: string) => void visited.push(path) } as StackRouter;
  api = MainApiService.create();
});

it('goes to the chosen environment in the name of the client', async () => {
  await api.getSymbol('SBER');
  appStorage.env = 'test';
  secrets.clear();
  await api.getSymbol('SBER');
  expect(wire.sent).toMatchObject([
    {
      url: 'https://prodBaseUrl.velkor.example/marketdata/symbols/SBER',
      headers: { 'Api-Key': 'key', 'Api-Origin': 'LUNAVA' },
      connectTimeout: 15_000,
      receiveTimeout: 15_000,
    },
    { url: 'https://testBaseUrl.velkor.example/marketdata/symbols/SBER' },
  ]);
  expect(wire.sent[1]?.headers).toEqual({ 'Api-Origin': 'LUNAVA' });
});

it.each([401, 403])('signs the client out after a %d, and still fails', async (status) => {
  wire.status = status;
  await expect(api.getOrderBook('SBER')).rejects.toMatchObject({ answer: { status, data: { message: 'Closed' } } });
  expect([secrets.size, visited]).toEqual([0, ['/launch']]);
  GlobalNavigator.router = null;
  secrets.set('api_key', 'key');
  await expect(api.getOrderBook('SBER')).rejects.toMatchObject({ answer: { status } });
  expect(secrets.size).toBe(0);
});

it('takes a 404 for nothing only where there may be nothing', async () => {
  wire.status = 404;
  expect(await api.getOrderBook('SBER')).toBeNull();
  await expect(api.getSymbol('SBER')).rejects.toMatchObject({ answer: { status: 404 } });
  wire.status = 500;
  await expect(api.getOrderBook('SBER')).rejects.toMatchObject({ answer: { status: 500 } });
  expect([secrets.size, visited]).toEqual([1, []]);
});

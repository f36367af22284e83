import { skip } from 'rxjs';
import { beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { CoreSecureStorage } from '~/core/src/common/data/storage/core_secure_storage';
import { notices } from '~/core/src/common/presentation/overlays/notices';
import { configure } from '~/core/testing/remote_config';
import { locator } from '~/platform/locator';
import { GlobalNavigator } from '~/platform/router/global_navigator';
import type { StackRouter } from '~/platform/router/routers';
import { readSettings } from '~/platform/settings';
import { storeIn } from '~/platform/testing/secrets';
import { FakeWire } from '~/platform/testing/wire';
import exampleSettings from '~/settings.example.json';
import { MainApiService } from '../services/main_api_service';

vi.mock(import('~/platform/http/transport'), async (original) => ({
  ...(await original()),
  platformTransport: (request) => wire.transport(request),
}));

let wire: FakeWire;

const appStorage = { env: 'prod' };
const secrets = new Map<string, string>();
const visited: string[] = [];
let api: MainApiService;

beforeEach(async () => {
  await CoreL10n.load('en');
  wire = new FakeWire('200 {}');
  visited.length = 0;
  secrets.set('api_key', 'key');
  readSettings(exampleSettings);
  locator.singleton(CoreSecureStorage, new CoreSecureStorage(storeIn(secrets)));
  locator.standIn(CoreAppStorage, { getBrokerEnv: async () => appStorage.env });
  configure((key) => `https://${key}.velkor.example/`);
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
  wire.answers = [`${status} {"message":"Closed"}`];
  await expect(api.getOrderBook('SBER')).rejects.toMatchObject({ answer: { status, data: { message: 'Closed' } } });
  expect([secrets.size, visited]).toEqual([0, ['/launch']]);
  GlobalNavigator.router = null;
  secrets.set('api_key', 'key');
  await expect(api.getOrderBook('SBER')).rejects.toMatchObject({ answer: { status } });
  expect(secrets.size).toBe(0);
});

it('leaves the next client signed in when a request of the former one is refused late', async () => {
  const { transport } = wire;
  wire.answers = ['401 {}'];
  vi.spyOn(wire, 'transport').mockImplementation((request) => {
    secrets.set('api_key', 'next');
    return transport(request);
  });
  await expect(api.getOrderBook('SBER')).rejects.toMatchObject({ answer: { status: 401 } });
  expect([secrets.get('api_key'), visited]).toEqual(['next', []]);
});

it('leaves a new client signed in whose promo code is refused', async () => {
  wire.answers = ['403 {}'];
  await expect(api.applyPromo('1', 'START')).rejects.toMatchObject({ answer: { status: 403 } });
  expect([secrets.size, visited]).toEqual([1, []]);
});

it('says once that a session has ended, however many requests are refused', async () => {
  wire.answers = ['401 {}'];
  const told: string[] = [];
  const listener = notices.pipe(skip(1)).subscribe((shown) => told.push(...shown.map(({ message }) => message)));
  await Promise.allSettled(Array.from({ length: 10 }, () => api.getOrderBook('SBER')));
  expect([visited, told]).toEqual([['/launch'], [CoreL10n.current.sessionEnded]]);
  listener.unsubscribe();
});

it('takes a 404 for an empty answer only where the request allows it', async () => {
  wire.answers = ['404 {}'];
  expect([await api.getOrderBook('SBER'), await api.getWatchlistById(3)]).toEqual([null, null]);
  await api.deletePriceAlert(4);
  await expect(api.getSymbol('SBER')).rejects.toMatchObject({ answer: { status: 404 } });
  wire.answers = ['500 {}'];
  await expect(api.getOrderBook('SBER')).rejects.toMatchObject({ answer: { status: 500 } });
  expect([secrets.size, visited]).toEqual([1, []]);
});

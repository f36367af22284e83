import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { WebsocketModel } from '~/core/src/common/data/models/websocket/websocket_model';
import { WebsocketRequest } from '~/core/src/common/data/models/websocket/websocket_request';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { CoreSecureStorage } from '~/core/src/common/data/storage/core_secure_storage';
import { configure } from '~/core/testing/remote_config';
import { locator } from '~/platform/locator';
import { readSettings } from '~/platform/settings';
import exampleSettings from '~/settings.example.json';
import { notificationGaps, WebsocketService } from './websocket_service';

class FakeSocket {
  onopen = () => {};
  onmessage = (_event: { data: unknown }) => {};
  onclose = (_event: { code: number; wasClean: boolean }) => {};
  isClosed = false;
  readonly sent: unknown[] = [];

  constructor(readonly url: string) {}

  send(text: string): void {
    this.sent.push(JSON.parse(text));
  }

  close(): void {
    this.isClosed = true;
  }

  drop(): void {
    this.onclose({ code: 1006, wasClean: false });
  }
}

const sockets = vi.hoisted(() => [] as FakeSocket[]);
vi.mock('~/platform/socket', () => ({
  openSocket(url: string) {
    sockets.push(new FakeSocket(url));
    return sockets.at(-1);
  },
}));

const phone = await vi.hoisted(async () => ({ longReturns: new (await import('rxjs')).Subject<boolean>() }));
vi.mock('~/platform/lifecycle', () => phone);

const stored = { apiKey: 'first' as string | null };
const configured = { url: '' };

const subscription = new WebsocketRequest({
  event: 'subscribe',
  channels: ['Quotes'],
  result: true,
  symbols: ['SBER'],
});

function latest(): FakeSocket {
  return sockets.at(-1) as FakeSocket;
}

/** Lets everything happen that does not wait for time or for the server. */
function settle(): Promise<unknown> {
  return vi.advanceTimersByTimeAsync(0);
}

async function connected<T>(service: WebsocketService<T>): Promise<FakeSocket> {
  const attempt = service.connectWS();
  await settle();
  latest().onopen();
  await attempt;
  return latest();
}

beforeEach(() => {
  vi.useFakeTimers();
  sockets.length = 0;
  stored.apiKey = 'first';
  configured.url = 'ws://live.velkor.example';
  readSettings(exampleSettings);
  locator.standIn(CoreAppStorage, { getBrokerEnv: async () => 'dev' });
  locator.standIn(CoreSecureStorage, { getApiKey: async () => stored.apiKey });
  configure((key) => configured.url && `${configured.url}/${key}`);
});

afterEach(() => vi.useRealTimers());

it.each([false, true])('connects anew when the app is back after long (the old one was closed: %s)', async (isTold) => {
  const service = new WebsocketService();
  const received: unknown[] = [];
  service.getStream().subscribe((message) => received.push(message));
  service.addEvent(subscription);
  const dead = await connected(service);
  let gaps = 0;
  const listener = notificationGaps.subscribe(() => {
    gaps++;
  });
  // A load is tried again: a new connection could miss the end of an order.
  phone.longReturns.next(false);
  await settle();
  expect(sockets).toHaveLength(1);
  if (isTold) dead.drop();
  phone.longReturns.next(true);
  await settle();
  expect(sockets).toHaveLength(2);
  // `connectWS` waits for the new connection: without it, the end of an order that is sent now would be missed.
  let isConnected = false;
  void service.connectWS().then(() => {
    isConnected = true;
  });
  await settle();
  expect(isConnected).toBe(false);
  latest().onopen();
  await settle();
  expect([isConnected, gaps, dead.isClosed]).toEqual([true, 1, !isTold]);
  listener.unsubscribe();
  expect(latest().sent).toHaveLength(1);
  dead.onmessage({ data: '"stale"' });
  latest().onmessage({ data: '"fresh"' });
  dead.drop();
  await vi.advanceTimersByTimeAsync(3000);
  expect([sockets.length, received]).toEqual([2, ['fresh']]);
  service.disconnect();
  phone.longReturns.next(true);
  await settle();
  expect(sockets).toHaveLength(2);
});

it('sends a subscription once it is connected, and again after every drop', async () => {
  const service = new WebsocketService({ type: 'market' });
  service.addEvent(subscription);
  const socket = await connected(service);
  await service.connectWS();
  expect(sockets).toHaveLength(1);
  expect(socket.url).toBe('wss://live.velkor.example/devWebSocketMarketUrl');
  const message = { event: 'subscribe', channels: ['Quotes'], result: true, symbols: ['SBER'] };
  expect(socket.sent).toEqual([{ ...message, apiKey: 'first' }]);

  stored.apiKey = 'second';
  socket.drop();
  await vi.advanceTimersByTimeAsync(2999);
  expect(sockets).toHaveLength(1);
  await vi.advanceTimersByTimeAsync(1);
  latest().drop();
  await vi.advanceTimersByTimeAsync(3000);
  expect(sockets).toHaveLength(3);
  latest().onopen();
  await settle();
  expect(latest().sent).toEqual([{ ...message, apiKey: 'second' }]);

  service.addEvent(subscription.copyWith({ event: 'unsubscribe' }));
  latest().drop();
  await vi.advanceTimersByTimeAsync(3000);
  latest().onopen();
  await settle();
  expect(latest().sent).toEqual([]);

  // Whoever sends an order now has to hear how it ends.
  latest().drop();
  void service.connectWS();
  await settle();
  expect(sockets).toHaveLength(5);
  latest().onopen();
  await vi.advanceTimersByTimeAsync(3000);
  expect(sockets).toHaveLength(5);
});

it('delivers what came before its listener, and goes on after an unreadable message', async () => {
  const service = new WebsocketService({ callback: (json) => WebsocketModel.fromJson(json) });
  const received: unknown[] = [];
  service.errors.subscribe(() => received.push('error'));
  const socket = await connected(service);
  socket.onmessage({ data: '{"channel":"UserUpdated"}' });
  service.getStream().subscribe({
    next: ({ channel }) => received.push(channel),
    complete: () => received.push('end'),
  });
  for (const data of ['{"chan', '[]', new ArrayBuffer(1), '{"channel":"AccountOrder"}']) socket.onmessage({ data });
  service.disconnect();
  socket.onmessage({ data: '{"channel":"UserUpdated"}' });
  expect(received).toEqual(['UserUpdated', 'error', 'error', 'error', 'AccountOrder', 'end']);
});

it('unsubscribes and ends for good when it is disconnected', async () => {
  const service = new WebsocketService();
  const socket = await connected(service);
  service.addEvent(subscription);
  service.disconnect();
  service.disconnect();
  service.addEvent(subscription);
  expect(socket.sent.slice(1)).toEqual([
    { event: 'unsubscribe', channels: ['Quotes'], result: false, symbols: null, apiKey: 'first' },
  ]);
  expect(socket.isClosed).toBe(true);
  socket.drop();
  await service.connectWS();
  await vi.advanceTimersByTimeAsync(10_000);
  expect(sockets).toHaveLength(1);
});

it('closes a socket that has not opened yet when it is disconnected', async () => {
  const service = new WebsocketService();
  const attempt = service.connectWS();
  await settle();
  service.disconnect();
  latest().drop();
  await attempt;
  expect(latest().isClosed).toBe(true);
});

it('gives up a connection that hangs when the phone has another network, and waits for the next one', async () => {
  const service = new WebsocketService();
  let isConnected = false;
  void service.connectWS().then(() => {
    isConnected = true;
  });
  await settle();
  const hanging = latest();
  phone.longReturns.next(true);
  expect(hanging.isClosed).toBe(true);
  hanging.drop();
  await settle();
  expect(isConnected).toBe(false);
  latest().onopen();
  await settle();
  expect(isConnected).toBe(true);
  service.disconnect();
});

it('stays idle without a trusted address, and silent without a key', async () => {
  for (configured.url of ['', 'wss://evil.test']) {
    await new WebsocketService().connectWS();
    await vi.advanceTimersByTimeAsync(10_000);
  }
  expect(sockets).toEqual([]);
  configured.url = 'wss://live.velkor.example';
  stored.apiKey = null;
  const service = new WebsocketService();
  service.addEvent(subscription);
  expect((await connected(service)).sent).toEqual([]);
});

it('never prints the key', () => {
  expect(String(subscription.copyWith({ apiKey: 'secret' }))).toBe(
    'WebsocketRequest(event: subscribe, channels: [Quotes], result: true, symbols: [SBER], apiKey: ***)',
  );
});

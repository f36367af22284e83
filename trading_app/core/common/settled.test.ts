// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { WebsocketService } from '~/core/src/common/data/network/services/websocket_service';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { CoreSecureStorage } from '~/core/src/common/data/storage/core_secure_storage';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { configure } from '~/core/testing/remote_config';
import { locator } from '~/platform/locator';
import { readSettings } from '~/platform/settings';
import { refusal } from '~/platform/testing/wire';
import exampleSettings from '~/settings.example.json';
import { orLookUp } from './is_answered';
import { settled } from './settled';

const openSocket = vi.hoisted(() => vi.fn());
vi.mock('~/platform/socket', () => ({ openSocket }));

const lost = () => Promise.reject(refusal(null, 504));
const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);

beforeEach(async () => {
  await CoreL10n.load('en');
  vi.useFakeTimers();
});

afterEach(() => {
  SessionEnd.raise();
  vi.useRealTimers();
});

it.each([
  [6000, async () => false, 'done'],
  [6000, lost, 'done'],
  [60_000, async () => false, 'Failed to get a response'],
])('looks up a lost answer for 16 seconds: servers have the change after %i ms', async (knownAfter, before, end) => {
  const known = Date.now() + knownAfter;
  const outcome = orLookUp(lost, async () => Date.now() >= known || before()).then(
    () => 'done',
    ({ message }) => message,
  );
  await pass(30_000);
  expect(await outcome).toBe(end);
});

it('sends a change again only where it was not made, also when the first look-up was lost', async () => {
  const send = vi.fn<() => Promise<unknown>>(lost);
  const isDone = vi.fn<() => Promise<boolean>>(lost);
  const attempt = async () => {
    const outcome = orLookUp(send, isDone).then(
      () => 'done',
      ({ message }) => message,
    );
    await pass(30_000);
    return [await outcome, send.mock.calls.length];
  };
  expect(await attempt()).toEqual(['Failed to get a response', 1]);
  expect(await attempt()).toEqual(['Failed to get a response', 1]);
  // Another change, which can be looked up, tells nothing about this one.
  await orLookUp(
    async () => {},
    async () => false,
  );
  isDone.mockResolvedValueOnce(true);
  expect(await attempt()).toEqual(['done', 1]);
  isDone.mockResolvedValue(false);
  send.mockResolvedValue('made');
  expect(await attempt()).toEqual(['done', 2]);
});

it('looks no lost answer up for the next client: a look-up may be a sign-in of the former one', async () => {
  const isDone = vi.fn(async () => false);
  const outcome = expect(orLookUp(lost, isDone)).rejects.toThrow();
  await pass(3000);
  SessionEnd.raise();
  isDone.mockClear();
  await pass(30_000);
  await outcome;
  expect(isDone).not.toHaveBeenCalled();
});

it('has lists loaded again after a change, also those that open meanwhile, but not for the next client', async () => {
  const heard: string[] = [];
  const listen = (name: string) => settled.subscribe(() => heard.push(name));
  const listeners = [listen('open')];
  await orLookUp(
    async () => {},
    async () => false,
  );
  await pass(10_000);
  listeners.push(listen('opened later'));
  await pass(10_000);
  expect(heard).toEqual(['open', 'opened later']);

  await orLookUp(
    async () => {},
    async () => false,
  );
  SessionEnd.raise();
  await pass(30_000);
  expect(heard).toHaveLength(2);
  for (const listener of listeners) listener.unsubscribe();
});

it('has lists loaded again after notifications were missed, also while the server drops each connection', async () => {
  readSettings(exampleSettings);
  configure(() => 'wss://live.velkor.example');
  locator.standIn(CoreAppStorage, { getBrokerEnv: async () => 'prod' });
  locator.standIn(CoreSecureStorage, { getApiKey: async () => 'key' });
  const makeSocket = () => ({ onopen: () => {}, onclose: (_event: object) => {}, send: () => {}, close: () => {} });
  const sockets: ReturnType<typeof makeSocket>[] = [];
  openSocket.mockImplementation(() => {
    const socket = makeSocket();
    sockets.push(socket);
    queueMicrotask(() => socket.onopen());
    return socket;
  });
  const drop = () => {
    for (const socket of sockets.splice(0)) socket.onclose({ code: 1001, wasClean: true });
  };
  const services = [new WebsocketService(), new WebsocketService()];
  await Promise.all(services.map((service) => service.connectWS()));
  let loads = 0;
  const listener = settled.subscribe(() => {
    loads++;
  });
  await pass(60_000);
  expect(loads).toBe(0);
  drop();
  await pass(25_000);
  expect(loads).toBe(1);
  await pass(75_000);
  expect(loads).toBe(1);
  const isHidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
  for (let time = 0; time < 60; time++, await pass(4000)) drop();
  expect(loads).toBe(1);
  isHidden.mockReturnValue(false);
  for (let time = 0; time < 60; time++, await pass(4000)) drop();
  expect(loads).toBe(5);
  for (const service of services) service.disconnect();
  listener.unsubscribe();
});

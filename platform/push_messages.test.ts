import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { forgetPushToken, listenToPushMessages, pushToken } from './push_messages';

type Listener = (event: object) => void;

/** Hands out a new address after each `unregister`, and tells of it twice, as phones do. */
const service = vi.hoisted(() => ({
  listeners: new Map<string, Set<Listener>>(),
  /** Events without a listener, which the bridge keeps for the next one. */
  unheard: new Map<string, object[]>(),
  address: 0,
  answers: true,
  problem: null as string | null,
  tell(name: string, event: object) {
    const listeners = service.listeners.get(name);
    if (listeners?.size) for (const listener of listeners) listener(event);
    else service.unheard.set(name, [...(service.unheard.get(name) ?? []), event]);
  },
}));
vi.mock('@capacitor/core', () => ({
  Capacitor: { isNativePlatform: () => true },
  registerPlugin: () => ({ isAvailable: async () => ({ isAvailable: true }) }),
}));
vi.mock('@capacitor/push-notifications', () => ({
  PushNotifications: {
    async addListener(name: string, listener: Listener) {
      const listeners = service.listeners.get(name) ?? new Set();
      service.listeners.set(name, listeners.add(listener));
      for (const event of service.unheard.get(name) ?? []) listener(event);
      service.unheard.delete(name);
      return { remove: async () => listeners.delete(listener) };
    },
    async register() {
      if (!service.answers) return;
      if (service.problem !== null) return service.tell('registrationError', { error: service.problem });
      const event = { value: `address ${service.address}` };
      service.tell('registration', event);
      setTimeout(() => service.tell('registration', event));
    },
    async unregister() {
      service.address++;
    },
  },
}));

beforeAll(async () => {
  service.tell('registration', { value: 'address of the last start' });
  await listenToPushMessages({ onReceived: async () => {}, onTapped: async () => {} });
});

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it('gives each client a new push token, never the stale one of the previous client', async () => {
  for (const address of ['address 0', 'address 1', 'address 2']) {
    expect(await pushToken()).toBe(address);
    vi.runAllTimers();
    await forgetPushToken();
  }
});

it('fails when the service refuses, and gives no token when it does not answer', async () => {
  service.problem = 'SERVICE_NOT_AVAILABLE';
  await expect(pushToken()).rejects.toThrow('SERVICE_NOT_AVAILABLE');
  service.answers = false;
  const token = pushToken();
  await vi.advanceTimersByTimeAsync(3000);
  expect(await token).toBeNull();
});

import { expect, it, vi } from 'vitest';
import { SecureStore } from './secure_store';

/** Each vault has a queue of its own, as in a browser, where encrypting takes longer than deleting. */
vi.mock('./browser_vault', async () => {
  const { Turns } = await import('./turns');
  const stored = new Map<string, Uint8Array>();
  return {
    BrowserVault: class {
      private readonly turns = new Turns();
      read = (name: string) => this.turns.take(async () => stored.get(name) ?? null);
      deleteAll = () => this.turns.take(async () => stored.clear());
      write = (name: string, bytes: Uint8Array) =>
        this.turns.take(async () => {
          await new Promise((resolve) => setTimeout(resolve, 10));
          stored.set(name, bytes);
        });
    },
  };
});

it('deletes what was written before, also when the plugin still loads', async () => {
  const store = new SecureStore();
  await Promise.all([store.write('token', 'secret'), store.deleteAll()]);
  expect(await store.read('token')).toBeNull();
});

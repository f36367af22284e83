import { registerPlugin } from '@capacitor/core';

/** On the phone `platform/android/SecureStorePlugin.java`. */
export interface SecureStorePlugin {
  read(given: { key: string }): Promise<{ value?: string | null }>;
  write(given: { key: string; value: string | null }): Promise<void>;
  deleteAll(): Promise<void>;
}

const plugin = registerPlugin<SecureStorePlugin>('SecureStore', {
  web: async () => (await import('./browser_secure_store')).browserSecureStore,
});

/** The secrets that survive a restart: encrypted, with a key that the app itself cannot read out. */
export class SecureStore {
  async read(key: string): Promise<string | null> {
    return (await plugin.read({ key })).value ?? null;
  }

  /** Null deletes the key. */
  write(key: string, value: string | null): Promise<void> {
    return plugin.write({ key, value });
  }

  deleteAll(): Promise<void> {
    return plugin.deleteAll();
  }
}

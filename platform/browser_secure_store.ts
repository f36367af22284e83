import { BrowserVault } from './browser_vault';
import type { SecureStorePlugin } from './secure_store';

class BrowserSecureStore implements SecureStorePlugin {
  private readonly vault = new BrowserVault('secure_store');

  async read({ key }: { key: string }) {
    const bytes = await this.vault.read(key);
    return { value: bytes === null ? null : new TextDecoder().decode(bytes) };
  }

  write({ key, value }: { key: string; value: string | null }): Promise<void> {
    return value === null ? this.vault.delete(key) : this.vault.write(key, new TextEncoder().encode(value));
  }

  deleteAll(): Promise<void> {
    return this.vault.deleteAll();
  }
}

/**
 * One instance for all calls: Capacitor asks for the plugin again for each call made before it has loaded. With a queue
 * for each, a write could end after a later `deleteAll` (race), and the secret would stay.
 */
export const browserSecureStore = new BrowserSecureStore();

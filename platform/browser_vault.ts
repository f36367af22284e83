import { Turns } from './turns';

interface Sealed {
  readonly iv: Uint8Array<ArrayBuffer>;
  readonly data: ArrayBuffer;
}

function openDatabase(name: string): Promise<IDBDatabase> {
  return new Promise((resolve, reject) => {
    const request = indexedDB.open(name, 1);
    request.onupgradeneeded = () => {
      request.result.createObjectStore('key');
      request.result.createObjectStore('entries');
    };
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

/**
 * Bytes by name, encrypted in a browser's database. The key lies beside them, but scripts can only use it, not
 * read it.
 */
export class BrowserVault {
  private readonly database: Promise<IDBDatabase>;
  private readonly key: Promise<CryptoKey>;
  /** Without this queue, an earlier write could end after `deleteAll` (race), since encrypting takes time. */
  private readonly turns = new Turns();

  constructor(name: string) {
    this.database = openDatabase(name);
    this.key = this.openKey();
  }

  read(name: string): Promise<Uint8Array<ArrayBuffer> | null> {
    return this.turns.take(async () => {
      const sealed = await this.transact<Sealed | undefined>('entries', (entries) => entries.get(name), 'readonly');
      if (sealed === undefined) return null;
      const { iv, data } = sealed;
      return new Uint8Array(await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, await this.key, data));
    });
  }

  write(name: string, bytes: Uint8Array<ArrayBuffer>): Promise<void> {
    return this.turns.take(async () => {
      const iv = crypto.getRandomValues(new Uint8Array(12));
      const data = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, await this.key, bytes);
      await this.transact('entries', (entries) => entries.put({ iv, data } satisfies Sealed, name));
    });
  }

  delete(name: string): Promise<void> {
    return this.turns.take(() => this.transact('entries', (entries) => entries.delete(name)));
  }

  deleteAll(): Promise<void> {
    return this.turns.take(() => this.transact('entries', (entries) => entries.clear()));
  }

  private async openKey(): Promise<CryptoKey> {
    const fresh = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
    const stored = await this.transact<CryptoKey | undefined>('key', (keys) => {
      const found = keys.get('key');
      found.onsuccess = () => {
        if (found.result === undefined) keys.add(fresh, 'key');
      };
      return found;
    });
    return stored ?? fresh;
  }

  /** Answers when everything is safely stored. */
  private async transact<T>(
    store: string,
    act: (store: IDBObjectStore) => IDBRequest<T>,
    mode: IDBTransactionMode = 'readwrite',
  ): Promise<T> {
    const transaction = (await this.database).transaction(store, mode);
    return new Promise((resolve, reject) => {
      const request = act(transaction.objectStore(store));
      transaction.oncomplete = () => resolve(request.result);
      transaction.onabort = () => reject(transaction.error);
    });
  }
}

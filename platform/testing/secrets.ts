import type { SecureStore } from '~/platform/secure_store';

/** Keeps secrets where the test can look at them. */
export function storeIn(secrets: Map<string, string>): SecureStore {
  return {
    read: async (key) => secrets.get(key) ?? null,
    write: async (key, value) => void (value === null ? secrets.delete(key) : secrets.set(key, value)),
    deleteAll: async () => secrets.clear(),
  };
}

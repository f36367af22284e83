import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import type { JsonObject } from '~/platform/json';
import { locator } from '~/platform/locator';

/**
 * Stands in for the phone's storage. It keeps what has begun through a `SessionEnd.raise()`, which can stand for the end
 * of the app: all else forgets the client.
 */
export function lastingStorage(others: object = {}): void {
  const begun = new Map<string, JsonObject>();
  locator.standIn(CoreAppStorage, {
    getBegun: async (operation: string) => begun.get(operation) ?? null,
    setBegun: async (operation: string, details: JsonObject) => void begun.set(operation, details),
    forgetBegun: async (operation: string) => void begun.delete(operation),
    ...others,
  });
}

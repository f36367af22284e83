import { CoreAppStorage, type LastingOperation } from '~/core/src/common/data/storage/core_app_storage';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { sl } from '~/platform/locator';

/** What this run of the app has begun. */
const begunNow = new Set<LastingOperation>();
SessionEnd.stream.subscribe(() => begunNow.clear());

/**
 * Does what the client cannot take back, in several steps. Until it has ended, the phone's storage names it: the phone
 * may end the app at any moment, and the next start tells the client (`useCutOff`).
 */
export async function storedUntilEnd<T>(
  operation: LastingOperation,
  name: string | null,
  work: () => Promise<T>,
): Promise<T> {
  const storage = sl(CoreAppStorage);
  begunNow.add(operation);
  // It can be done even where the storage of the phone is full.
  await SessionEnd.guard(storage.setBegun(operation, { name }).catch(() => {}));
  try {
    return await work();
  } finally {
    if (begunNow.has(operation)) await storage.forgetBegun(operation).catch(() => {});
  }
}

/** The name of an operation that an earlier run of the app has begun and not ended, or null. */
export async function findCutOff(operation: LastingOperation): Promise<string | null> {
  const begun = begunNow.has(operation) ? null : await sl(CoreAppStorage).getBegun(operation);
  return begun && String(begun.name ?? '');
}

import { useCallback, useSyncExternalStore } from 'react';
import type { Observable } from 'rxjs';

/** What `read` tells now. The component renders again when that is another value after one of the changes. */
export function useLatest<T>(changes: Observable<unknown>, read: () => T): T {
  const subscribe = useCallback(
    (onChange: () => void) => {
      const subscription = changes.subscribe(onChange);
      return () => subscription.unsubscribe();
    },
    [changes],
  );
  return useSyncExternalStore(subscribe, read);
}

import { defer, filter, merge, Observable, of, share, switchMap, tap } from 'rxjs';
import { hasNetwork, networkChanges } from './connectivity';
import { steadyNow } from './steady_clock';

/** In milliseconds. */
const LONG = 60_000;

/**
 * Tells that the app left the screen, and that it is back, before anything is drawn again. A question that the phone
 * asks over it does not count.
 */
export const lifecycleChanges = new Observable<'paused' | 'resumed'>((listener) => {
  const tell = () => listener.next(document.hidden ? 'paused' : 'resumed');
  document.addEventListener('visibilitychange', tell);
  return () => document.removeEventListener('visibilitychange', tell);
});

const wakings = defer(() => {
  let changedAt = steadyNow();
  return lifecycleChanges.pipe(
    filter((change) => {
      const passed = steadyNow() - changedAt;
      changedAt = steadyNow();
      return change === 'resumed' && passed > LONG;
    }),
  );
});

/**
 * Tells that the app is back after more than a minute, or has a network again. Connections have died without a word, and
 * what was loaded is stale. A phone may wake up before its network: until that is there, loading would only fail.
 */
export const longReturns = defer(() => {
  let isOwed = false;
  const owed = wakings.pipe(
    tap(() => {
      isOwed = true;
    }),
  );
  return merge(of(null), owed, networkChanges).pipe(
    switchMap(hasNetwork),
    filter((isOnline) => {
      const isDue = isOnline && isOwed;
      isOwed = !isOnline;
      return isDue;
    }),
  );
}).pipe(share());

import { defer, filter, merge, Observable, of, share, switchMap, take, tap } from 'rxjs';
import { hasNetwork, networkChanges } from './connectivity';
import { steadyNow } from './steady_clock';

/** How long the app has to be away for `longReturns`, in milliseconds. */
const LONG = 60_000;

/**
 * Emits when the app leaves the screen, and when it is back, before anything is drawn again. A dialog that the phone
 * shows over the app does not count.
 */
export const lifecycleChanges = new Observable<'paused' | 'resumed'>((listener) => {
  const tell = () => listener.next(document.hidden ? 'paused' : 'resumed');
  document.addEventListener('visibilitychange', tell);
  return () => document.removeEventListener('visibilitychange', tell);
});

/** Emits once, as soon as the app is on the screen: now, or when it is back. */
export const untilInSight: Observable<unknown> = merge(of(null), lifecycleChanges).pipe(
  filter(() => !document.hidden),
  take(1),
);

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
 * Emits when the app is back after more than a minute, or has a network again: connections may have died, and what was
 * loaded is stale. Waits for the network, which a phone may not have yet when it wakes up.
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

import { defer, filter, firstValueFrom, map, merge, Observable, of, share, switchMap, tap } from 'rxjs';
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

/** Waits until the app is on the screen: ends at once, or when it is back. */
export function untilInSight(): Promise<unknown> {
  return firstValueFrom(merge(of(null), lifecycleChanges).pipe(filter(() => !document.hidden)));
}

/** Whether `longReturns` has to emit as soon as the app is on the screen and the phone has a network. */
let isOwed = false;
/** Whether connections may have died since `longReturns` emitted last. */
let mayBeCut = false;

/**
 * `launch` calls this after a request without an answer: `longReturns` then emits with the next return or change of the
 * network, however soon. A phone that has just woken up may have a network that does not work yet, and one that falls
 * asleep cuts off its requests.
 */
export function loadAtNextChance(): void {
  isOwed = true;
}

/**
 * Emits when the app is back after more than a minute, or has another network: connections may have died, and what was
 * loaded is stale. Waits for the network, which a phone may not have yet when it wakes up, and for the app to be in
 * sight: in the background, phones let no request through. After `loadAtNextChance` it also emits after a short time
 * away, with false: connections are still alive.
 */
export const longReturns: Observable<boolean> = defer(() => {
  let changedAt = steadyNow();
  const changes = lifecycleChanges.pipe(
    tap((change) => {
      const passed = steadyNow() - changedAt;
      changedAt = steadyNow();
      if (change === 'resumed' && passed > LONG) isOwed = mayBeCut = true;
    }),
  );
  const switches = networkChanges.pipe(
    tap((isOther) => {
      mayBeCut = true;
      isOwed ||= isOther;
    }),
  );
  return merge(of(null), changes, switches).pipe(
    switchMap(hasNetwork),
    filter((isOnline) => {
      if (!isOnline) isOwed = true;
      const isDue = isOwed && isOnline && !document.hidden;
      if (isDue) isOwed = false;
      return isDue;
    }),
    map(() => {
      const wasCut = mayBeCut;
      mayBeCut = false;
      return wasCut;
    }),
  );
}).pipe(share());

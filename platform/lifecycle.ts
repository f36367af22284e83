import { defer, filter, merge, Observable, share } from 'rxjs';
import { networkReturns } from './connectivity';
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
 * Tells that the app is back after more than a minute, or has a network again, which it may lack when it wakes up.
 * Connections have died without a word, and what was loaded is stale.
 */
export const longReturns = merge(wakings, networkReturns).pipe(share());

import { defer, fromEvent, map } from 'rxjs';

/**
 * Tells that the app left the screen, and that it is back, before anything is drawn again. A question that the phone
 * asks over it does not count.
 */
export const lifecycleChanges = defer(() => fromEvent(document, 'visibilitychange')).pipe(
  map(() => (document.hidden ? 'paused' : 'resumed')),
);

import { Observable } from 'rxjs';

/**
 * Tells that the app left the screen, and that it is back, before anything is drawn again. A question that the phone
 * asks over it does not count.
 */
export const lifecycleChanges = new Observable<'paused' | 'resumed'>((listener) => {
  const tell = () => listener.next(document.hidden ? 'paused' : 'resumed');
  document.addEventListener('visibilitychange', tell);
  return () => document.removeEventListener('visibilitychange', tell);
});

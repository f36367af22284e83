import { App } from '@capacitor/app';
import { Observable } from 'rxjs';

/** Tells that the app left the screen, and that it is back. A question that the phone asks over it does not count. */
export const lifecycleChanges = new Observable<'paused' | 'resumed'>((subscriber) => {
  const listener = App.addListener('appStateChange', ({ isActive }) =>
    subscriber.next(isActive ? 'resumed' : 'paused'),
  );
  return () => void listener.then((handle) => handle.remove());
});

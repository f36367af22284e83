import { Capacitor } from '@capacitor/core';
import { Network } from '@capacitor/network';
import { Observable } from 'rxjs';

/** A browser counts itself offline on a machine without any network, yet reaches the app's own server there. */
async function reachesOwnServer(): Promise<boolean> {
  try {
    await fetch('/settings.json', { method: 'HEAD', cache: 'no-store' });
    return true;
  } catch {
    return false;
  }
}

/** Whether the phone has a network. It need not lead to the internet. */
export async function hasNetwork(): Promise<boolean> {
  const { connected, connectionType } = await Network.getStatus();
  if (connected || connectionType !== 'none') return true;
  return !Capacitor.isNativePlatform() && reachesOwnServer();
}

/** Emits when a network comes or goes, and several times when the phone switches from one to another. */
export const networkChanges = new Observable<void>((subscriber) => {
  const listener = Network.addListener('networkStatusChange', () => subscriber.next());
  return () => void listener.then((handle) => handle.remove());
});

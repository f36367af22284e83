import { Capacitor } from '@capacitor/core';
import { type ConnectionStatus, Network } from '@capacitor/network';
import { concat, defer, distinctUntilChanged, map, Observable, pairwise } from 'rxjs';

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

const reports = new Observable<ConnectionStatus>((subscriber) => {
  const listener = Network.addListener('networkStatusChange', (status) => subscriber.next(status));
  return () => void listener.then((handle) => handle.remove());
});

/**
 * Emits when a network comes, goes, or loses the internet, and several times when the phone switches to another; true
 * where it is of another kind. Ignores reports of an unchanged network, which phones send at every return to the app:
 * live streams would reconnect for nothing.
 */
export const networkChanges: Observable<boolean> = concat(
  defer(() => Network.getStatus()),
  reports,
).pipe(
  distinctUntilChanged((a, b) => a.connected === b.connected && a.connectionType === b.connectionType),
  pairwise(),
  map(([before, now]) => before.connectionType !== now.connectionType),
);

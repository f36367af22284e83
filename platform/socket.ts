import { Capacitor } from '@capacitor/core';

/** Opens a live stream. In a browser the app's own server forwards it, as it does requests. */
export function openSocket(url: string): WebSocket {
  if (Capacitor.isNativePlatform()) return new WebSocket(url);
  // Older browsers refuse an address without its host.
  return new WebSocket(`${location.origin.replace('http', 'ws')}/relay?url=${encodeURIComponent(url)}`);
}

import { Capacitor } from '@capacitor/core';

/** Opens a live stream. In a browser the server that the page came from carries it on, as it does requests. */
export function openSocket(url: string): WebSocket {
  if (Capacitor.isNativePlatform()) return new WebSocket(url);
  // Older browsers refuse an address without its host.
  return new WebSocket(`${location.origin.replace('http', 'ws')}/relay?url=${encodeURIComponent(url)}`);
}

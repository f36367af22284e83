import { Capacitor } from '@capacitor/core';

/** Opens a live stream. In a browser the server that the page came from carries it on, as it does requests. */
export function openSocket(url: string): WebSocket {
  if (Capacitor.isNativePlatform()) return new WebSocket(url);
  return new WebSocket(`/relay?url=${encodeURIComponent(url)}`);
}

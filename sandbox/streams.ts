import type { WebSocket } from 'ws';

/** Serves a WebSocket that the app has opened. */
export type Stream = (socket: WebSocket) => void;

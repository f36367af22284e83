import type { WebSocket } from 'ws';

/** Takes a page's socket over, as the host of that address would. */
export type Stream = (socket: WebSocket) => void;

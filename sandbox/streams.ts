import type { WebSocket } from 'ws';

/** Takes a page's socket over, as the host of that address would. */
export type Stream = (socket: WebSocket) => void;

/** Sends back what it gets; tells a test that streams arrive. */
export const echo: Stream = (socket) => {
  socket.on('message', (message) => socket.send(message.toString()));
};

import type { WebSocket } from 'ws';
import type { Stream } from './streams.ts';

/** Stands in for the push service of phones. Every phone that is connected gets every message. */
export class PhoneMessages {
  private readonly phones = new Set<WebSocket>();

  readonly accept: Stream = (socket) => {
    this.phones.add(socket);
    socket.on('close', () => this.phones.delete(socket));
  };

  send(message: object): void {
    for (const phone of this.phones) phone.send(JSON.stringify(message));
  }
}

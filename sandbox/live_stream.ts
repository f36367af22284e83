import type { WebSocket } from 'ws';
import { clientByApiKey } from './credentials.ts';
import type { Stream } from './streams.ts';
import type { Client } from './world/client.ts';
import type { World } from './world/world.ts';

export interface Subscription {
  readonly client: Client;
  readonly channels: readonly string[];
  readonly symbols: readonly string[];
}

interface SubscriptionRequest {
  readonly event: 'subscribe' | 'unsubscribe';
  readonly channels: readonly string[];
  readonly symbols: readonly string[] | null;
  readonly apiKey: string | null;
}

/** One of the broker's streams: it says to each socket what that socket has subscribed to. */
export class LiveStream {
  private readonly sockets = new Map<WebSocket, Subscription | null>();
  private readonly world: World;
  private readonly onSubscribed: (subscription: Subscription) => void;

  /** `onSubscribed` is told of every new subscription. */
  constructor(world: World, onSubscribed: (subscription: Subscription) => void) {
    this.world = world;
    this.onSubscribed = onSubscribed;
  }

  readonly accept: Stream = (socket) => {
    this.sockets.set(socket, null);
    socket.on('close', () => this.sockets.delete(socket));
    socket.on('message', (message) => {
      const request = JSON.parse(message.toString()) as SubscriptionRequest;
      const client = clientByApiKey(this.world, request.apiKey ?? undefined);
      if (request.event !== 'subscribe' || client === null) {
        this.sockets.set(socket, null);
        return;
      }
      const subscription = { client, channels: request.channels, symbols: request.symbols ?? [] };
      this.sockets.set(socket, subscription);
      this.onSubscribed(subscription);
    });
  };

  get subscriptions(): readonly Subscription[] {
    return [...this.sockets.values()].filter((subscription) => subscription !== null);
  }

  /** Says something to those whose subscription asks for it. */
  tell(isWanted: (subscription: Subscription) => boolean, frame: () => object): void {
    const listeners = [...this.sockets].filter(([, subscription]) => subscription !== null && isWanted(subscription));
    if (listeners.length === 0) return;
    const text = JSON.stringify(frame());
    for (const [socket] of listeners) socket.send(text);
  }

  /** Says something to everyone, whatever it is. */
  broadcast(text: string): void {
    for (const socket of this.sockets.keys()) socket.send(text);
  }

  close(): void {
    for (const socket of this.sockets.keys()) socket.close();
  }
}

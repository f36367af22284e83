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

/** Reads a message that is not JSON as an empty one: an error here would end the server. */
function parse(text: string): Partial<SubscriptionRequest> {
  try {
    return JSON.parse(text) as SubscriptionRequest;
  } catch {
    return {};
  }
}

/** One of the home broker's streams. Each socket gets only what it has subscribed to. */
export class LiveStream {
  private readonly sockets = new Map<WebSocket, Subscription | null>();
  private readonly world: World;
  private readonly onSubscribed: (subscription: Subscription) => void;

  constructor(world: World, onSubscribed: (subscription: Subscription) => void) {
    this.world = world;
    this.onSubscribed = onSubscribed;
  }

  readonly accept: Stream = (socket) => {
    this.sockets.set(socket, null);
    socket.on('close', () => this.sockets.delete(socket));
    socket.on('message', (message) => {
      const subscription = this.read(parse(message.toString()));
      this.sockets.set(socket, subscription);
      if (subscription !== null) this.onSubscribed(subscription);
    });
  };

  /** Null for a socket that unsubscribes, or whose API key is unknown. */
  private read({ event, channels = [], symbols, apiKey }: Partial<SubscriptionRequest>): Subscription | null {
    const client = clientByApiKey(this.world, apiKey ?? undefined);
    return event === 'subscribe' && client !== null ? { client, channels, symbols: symbols ?? [] } : null;
  }

  get subscriptions(): readonly Subscription[] {
    return [...this.sockets.values()].filter((subscription) => subscription !== null);
  }

  /** Sends a frame to the sockets whose subscription asks for it. */
  tell(isWanted: (subscription: Subscription) => boolean, frame: () => object): void {
    const listeners = [...this.sockets].filter(([, subscription]) => subscription !== null && isWanted(subscription));
    if (listeners.length === 0) return;
    const text = JSON.stringify(frame());
    for (const [socket] of listeners) socket.send(text);
  }

  /** Sends a text to every socket, even without a subscription. */
  broadcast(text: string): void {
    for (const socket of this.sockets.keys()) socket.send(text);
  }

  close(): void {
    for (const socket of this.sockets.keys()) socket.close();
  }
}

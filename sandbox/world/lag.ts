import type { SandboxRequest } from '../backend.ts';
import type { Client } from './client.ts';

/** How often the clients are copied, in milliseconds. */
const BEAT = 250;

/** Imitates a slow broker: reads are answered from a copy of the clients that is `time` old. */
export class Lag {
  /** In milliseconds; 0 for a broker that is not slow. */
  time = 0;
  private known: readonly Client[] = [];
  private beat: NodeJS.Timeout | undefined;

  constructor(private readonly clients: readonly Client[]) {}

  /** How long a change waits until it is pushed, in milliseconds: until reads show it, too. */
  get untilTold(): number {
    return this.time + BEAT;
  }

  set(time: number): void {
    clearInterval(this.beat);
    this.time = time;
    if (time === 0) return;
    this.known = structuredClone(this.clients);
    this.beat = setInterval(() => {
      const clients = structuredClone(this.clients);
      setTimeout(() => {
        this.known = clients;
      }, time).unref();
    }, BEAT).unref();
  }

  /** Wraps `recognise`: reads get an old copy of the client, all other requests the client itself. */
  behind(recognise: (request: SandboxRequest) => Client | null) {
    return (request: SandboxRequest): Client | null => {
      const client = recognise(request);
      if (this.time === 0 || request.method !== 'GET') return client;
      return this.known.find(({ userId }) => userId === client?.userId) ?? client;
    };
  }
}

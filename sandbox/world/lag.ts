import type { SandboxRequest } from '../backend.ts';
import type { Client } from './client.ts';

/** How often the servers are told what has changed, in milliseconds. */
const BEAT = 250;

/** How far the servers of a slow broker are behind the one that makes the changes. */
export class Lag {
  /** In milliseconds; 0 for a broker that knows everything at once. */
  time = 0;
  private known: readonly Client[] = [];
  private beat: NodeJS.Timeout | undefined;

  constructor(private readonly clients: readonly Client[]) {}

  /** When clients hear of a change that is made now, in milliseconds: as soon as the servers know it. */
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

  /** Has reads answered from what the servers know by now, and everything else from what is. */
  behind(recognise: (request: SandboxRequest) => Client | null) {
    return (request: SandboxRequest): Client | null => {
      const client = recognise(request);
      if (this.time === 0 || request.method !== 'GET') return client;
      return this.known.find(({ userId }) => userId === client?.userId) ?? client;
    };
  }
}

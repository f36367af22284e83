import type { Account } from './accounts.ts';
import type { Advice, Client, Connection, Notice, Order, Portfolio } from './client.ts';
import { demoClients } from './demo_clients.ts';
import { Lag } from './lag.ts';
import { Market } from './market.ts';

/** An operation that the broker carries out for a client, and how far it is. */
export interface Command {
  readonly commandId: number;
  readonly kind: string;
  readonly account: Account | null;
  readonly portfolio: Portfolio | null;
  readonly status: 'Progress' | 'Completed' | 'Error';
  readonly message: string | null;
}

/** The objects whose changes are pushed, by their names in the message. */
export interface Subjects {
  readonly account: Account;
  readonly order: Order;
  readonly portfolio: Portfolio;
  readonly advice: Advice;
  readonly notification: Notice;
  readonly command: Command;
  readonly connection: Connection;
  readonly user: Client;
}

type Listener = <Kind extends keyof Subjects>(
  client: Client,
  channel: string,
  kind: Kind,
  subject: Subjects[Kind],
) => void;

/** The state of all stand-ins. Every answer and every push is written from it. */
export class World {
  readonly market = new Market();
  readonly clients: Client[] = [];
  readonly lag = new Lag(this.clients);
  /** The language that a phone has sent last, as in "en-US". Refusals are written in it. */
  culture = 'en-US';
  private lastId = 700_000;
  private readonly listeners: Listener[] = [];

  constructor() {
    this.clients.push(...demoClients(this));
  }

  nextId(): number {
    this.lastId += 1;
    return this.lastId;
  }

  onChange(listener: Listener): void {
    this.listeners.push(listener);
  }

  announce<Kind extends keyof Subjects>(client: Client, channel: string, kind: Kind, subject: Subjects[Kind]): void {
    for (const listener of this.listeners) listener(client, channel, kind, subject);
  }

  /** Does something in a while, as the broker would. The timer does not keep the process alive. */
  later(milliseconds: number, work: () => void): void {
    setTimeout(work, milliseconds).unref();
  }

  /** For benchmarks: copies a client's first account until they have `count`. */
  openMore(phone: string, count: number): void {
    const accounts = this.clientByPhone(phone)?.accounts ?? [];
    const [first] = accounts;
    while (first !== undefined && accounts.length < count) {
      const accountId = this.nextId();
      accounts.push({
        ...first,
        accountId,
        code: `V${accountId}`,
        holdings: first.holdings.map((own) => ({ ...own })),
      });
    }
  }

  clientByPhone(phone: string): Client | null {
    const digits = phone.replace(/\D/g, '');
    return this.clients.find((client) => client.phone === digits) ?? null;
  }
}

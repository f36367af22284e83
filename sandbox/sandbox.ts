import { answer, type Backend, bodyOf, json, type SandboxAnswer, type SandboxRequest } from './backend.ts';
import type { Captcha } from './captcha.ts';
import { openHosts } from './hosts.ts';
import { PhoneMessages } from './phone_messages.ts';
import type { Stream } from './streams.ts';
import { type Trouble, Troubles } from './trouble.ts';
import { round } from './world/random.ts';

/** What `POST /push` sends on a stream, or to the phone. */
interface Push {
  readonly stream?: 'notifications' | 'market';
  /** A string is sent as it is, so that it may also be broken JSON. */
  readonly frame?: unknown;
  /** Ends the stream's connections; phones open them anew. */
  readonly drop?: boolean;
  readonly message?: {
    readonly title?: string;
    readonly body?: string;
    readonly data?: Record<string, string>;
    /** Whether the user has tapped its notification. */
    readonly tap?: boolean;
  };
}

/** How many changes `POST /rush` sends: of prices on the stream "market", or else of accounts. */
interface Rush {
  readonly stream?: 'market';
  readonly perSecond: number;
  readonly seconds: number;
}

/** All backends, and the controls for tests. Their state is kept until the process ends, or `POST /reset`. */
export class Sandbox {
  private readonly phones = new PhoneMessages();
  private hosts = openHosts(this.phones);
  private troubles = new Troubles();

  private readonly controls: Backend = {
    'GET /health': () => json({ status: 'ok' }),

    'POST /captcha': (request) => {
      this.hosts.captcha.outcome = bodyOf<Captcha>(request).outcome ?? 'pass';
      return json(null);
    },

    'POST /trouble': (request) => {
      const { lag, ...trouble } = bodyOf<Trouble & { lag: number }>(request);
      if (lag === undefined) this.troubles.ask(trouble as Trouble);
      else this.hosts.world.lag.set(lag);
      return json(null);
    },

    'POST /push': (request) => {
      const { stream = 'notifications', frame, drop, message } = bodyOf<Push>(request);
      const live = this.hosts.live[stream];
      if (frame !== undefined) live.broadcast(typeof frame === 'string' ? frame : JSON.stringify(frame));
      if (drop) live.close();
      if (message !== undefined) this.phones.send(message);
      return json(null);
    },

    'POST /accounts': (request) => {
      const { phone = '', count = 200 } = bodyOf<{ phone: string; count: number }>(request);
      this.hosts.world.openMore(phone, count);
      return json(null);
    },

    'POST /rush': (request) => {
      const { stream, perSecond = 1000, seconds = 5 } = bodyOf<Rush>(request);
      if (stream === 'market') this.hosts.live.rushQuotes(perSecond, seconds);
      else this.hosts.live.rush(perSecond, seconds);
      return json(null);
    },

    /** All movements of money, the latest first for each client. */
    'GET /transactions': () => {
      const transactions = this.hosts.world.clients.flatMap((client) => client.transactions);
      return json(transactions.map(({ account, amount, currency }) => `${account.code} ${round(amount)} ${currency}`));
    },

    /** What clients have ordered, answered and signed. */
    'GET /decisions': () => {
      const decisions = this.hosts.world.clients.flatMap(({ orders, advices, agreements }) => [
        ...orders.map(({ orderId }) => `order ${orderId}`),
        ...advices.filter(({ status }) => status !== 'Pending').map(({ adviceId }) => `advice ${adviceId}`),
        ...agreements.map(({ number, service, isMarginEnabled }) => `${number} ${service} ${isMarginEnabled}`),
      ]);
      return json(decisions);
    },

    'POST /reset': () => {
      this.hosts.live.close();
      this.hosts.world.lag.set(0);
      this.hosts = openHosts(this.phones);
      this.troubles = new Troubles();
      return json(null);
    },
  };

  /** Null when no backend has the host. */
  async send(request: Omit<SandboxRequest, 'params'>): Promise<SandboxAnswer | null> {
    const { origin, pathname, host } = request.url;
    const backend = host === 'sandbox.velkor.example' ? this.controls : this.hosts.backends[host];
    if (backend === undefined) return null;
    return this.troubles.strike(`${request.method} ${origin}${pathname}`, () =>
      answer(backend, request, this.hosts.world),
    );
  }

  /** Undefined when there is no such stream. */
  streamAt(url: string): Stream | undefined {
    if (url === 'wss://push.velkor.example/messages') return this.phones.accept;
    return this.hosts.streams[url];
  }
}

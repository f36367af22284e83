import { LiveStream, type Subscription } from './live_stream.ts';
import { writeAccount } from './main_api/accounts.ts';
import { writeAdvice } from './main_api/advices.ts';
import { writeNotification, writeUser } from './main_api/client.ts';
import { writeCommand } from './main_api/commands.ts';
import { writeConnection } from './main_api/connections.ts';
import { writeSnapshot } from './main_api/market_data.ts';
import { writeOrder } from './main_api/orders.ts';
import { writePortfolio } from './main_api/portfolios.ts';
import { newsIn } from './slow_news.ts';
import { type Client, tradedAccounts } from './world/client.ts';
import { findInstrument, type Instrument } from './world/instruments.ts';
import { react } from './world/reactions.ts';
import type { Subjects, World } from './world/world.ts';

const BEAT = 1000;
/** An account is valued anew every so many beats. */
const VALUED_EVERY = 3;

type Writers = { readonly [Kind in keyof Subjects]: (client: Client, subject: Subjects[Kind]) => object };

/** Does something so many times a second, in small bursts. */
function often(perSecond: number, seconds: number, act: (turn: number) => void): void {
  const pauses = 100;
  let turn = 0;
  const timer = setInterval(() => {
    for (let burst = 0; burst < perSecond / pauses; burst++) act(turn++);
    if (turn >= perSecond * seconds) clearInterval(timer);
  }, 1000 / pauses);
}

/** The home broker's streams: each client's own changes, and prices, which move only while anyone listens. */
export class Live {
  readonly notifications: LiveStream;
  readonly market: LiveStream;
  private readonly world: World;
  private pulse: NodeJS.Timeout | null = null;
  private beats = 0;

  constructor(world: World) {
    this.world = world;
    this.notifications = new LiveStream(world, () => this.start());
    this.market = new LiveStream(world, (subscription) => {
      this.start();
      for (const id of subscription.symbols) this.quote(findInstrument(id), (other) => other === subscription);
    });
    const writers: Writers = {
      account: (client, account) => writeAccount(world, client, account),
      order: (_client, order) => writeOrder(order),
      portfolio: (client, portfolio) => writePortfolio(world, client, portfolio),
      advice: writeAdvice,
      notification: writeNotification,
      command: writeCommand,
      connection: writeConnection,
      user: writeUser,
    };
    world.onChange((client, channel, kind, subject) => {
      const tell = (frame: () => object) =>
        this.notifications.tell(
          (subscription) => subscription.client === client && subscription.channels.includes(channel),
          frame,
        );
      const write = () => writers[kind](client, subject);
      if (world.lag.time === 0) {
        tell(() => ({ channel, [kind]: write() }));
        return;
      }
      const news = { channel, [kind]: newsIn(channel, kind, write()) };
      world.later(world.lag.untilTold, () => {
        // Twice: the app must cope with a message that is repeated.
        tell(() => news);
        tell(() => news);
      });
    });
  }

  close(): void {
    this.stop();
    this.notifications.close();
    this.market.close();
  }

  /** For benchmarks: sends so many changed accounts a second to the first client who has subscribed. */
  rush(perSecond: number, seconds: number): void {
    const { client } = this.notifications.subscriptions[0] ?? {};
    if (client === undefined) return;
    const accounts = tradedAccounts(client).filter(({ holdings }) => holdings.length > 0);
    often(perSecond, seconds, (turn) => {
      const account = accounts[turn % accounts.length] as (typeof accounts)[number];
      const holding = account.holdings[turn % account.holdings.length];
      if (holding !== undefined) this.world.market.move(holding.instrument);
      this.world.announce(client, 'AccountUpdated', 'account', account);
    });
  }

  /** For benchmarks: moves so many of the watched prices a second. */
  rushQuotes(perSecond: number, seconds: number): void {
    often(perSecond, seconds, (turn) => {
      const watched = this.market.subscriptions.flatMap(({ symbols }) => symbols);
      const instrument = findInstrument(watched[turn % watched.length] ?? '');
      if (instrument === null) return;
      this.world.market.move(instrument);
      this.quote(instrument, ({ symbols }) => symbols.includes(instrument.id));
    });
  }

  private start(): void {
    this.pulse ??= setInterval(() => this.beat(), BEAT).unref();
  }

  private stop(): void {
    if (this.pulse !== null) clearInterval(this.pulse);
    this.pulse = null;
  }

  private quote(instrument: Instrument | null, isWanted: (subscription: Subscription) => boolean): void {
    if (instrument === null) return;
    // Only the fields that change: the app has the others from its requests.
    const { symbol, timeStamp, price, bid, ask, change, changePct, volume, high, low } = writeSnapshot(
      this.world.market.quote(instrument),
    );
    const moved = { symbol, timeStamp, price, bid, ask, change, changePct, volume, high, low };
    this.market.tell(isWanted, () => ({ channel: 'Quotes', ...moved }));
  }

  private beat(): void {
    const listeners = new Set(this.notifications.subscriptions.map(({ client }) => client));
    const symbols = new Set(this.market.subscriptions.flatMap((subscription) => subscription.symbols));
    if (listeners.size === 0 && symbols.size === 0) {
      this.stop();
      return;
    }
    this.beats += 1;
    const accounts = [...listeners].flatMap((client) => tradedAccounts(client).map((account) => ({ client, account })));
    const held = accounts.flatMap(({ account }) => account.holdings.map(({ instrument }) => instrument));
    const watched = [...symbols].map(findInstrument).filter((instrument) => instrument !== null);
    const alerts = [...listeners].flatMap(({ priceAlerts }) => priceAlerts.filter(({ active }) => active));
    const awaited = alerts.map(({ instrument }) => instrument);
    for (const instrument of new Set([...watched, ...held, ...awaited])) {
      react(this.world, this.world.market.move(instrument));
      this.quote(instrument, (subscription) => subscription.symbols.includes(instrument.id));
    }
    for (const [index, { client, account }] of accounts.entries()) {
      const isDue = (this.beats + index) % VALUED_EVERY === 0 && account.holdings.length > 0;
      if (isDue) this.world.announce(client, 'AccountUpdated', 'account', account);
    }
  }
}

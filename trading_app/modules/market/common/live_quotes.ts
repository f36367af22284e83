import { EMPTY, Observable, type Subscriber } from 'rxjs';
import { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { WebsocketRequest } from '~/core/src/common/data/models/websocket/websocket_request';
import { WebsocketService } from '~/core/src/common/data/network/services/websocket_service';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { lifecycleChanges } from '~/platform/lifecycle';

/** Instruments that are asked for within this time, in milliseconds, are asked for together. */
const GATHERING = 100;

type Listener = Subscriber<SymbolSnapshotModel>;

/**
 * The live quotes of all instruments that somebody looks at, over one connection. It is there while it is needed, and
 * rests while the app is in the background.
 */
export class LiveQuotes {
  /** By the instruments' `id`s. */
  private readonly listeners = new Map<string, Set<Listener>>();
  private readonly quotes = new Map<string, SymbolSnapshotModel>();
  /** What has come since the last frame. */
  private readonly moved = new Map<string, SymbolSnapshotModel>();
  private service: WebsocketService<SymbolSnapshotModel> | null = null;
  private gathering: ReturnType<typeof setTimeout> | undefined;
  private frame = 0;
  private isResting = false;

  constructor() {
    lifecycleChanges.subscribe((change) => {
      this.isResting = change === 'paused';
      if (this.isResting) this.disconnect();
      else this.gather();
    });
    SessionEnd.stream.subscribe(() => {
      this.disconnect();
      this.quotes.clear();
      this.moved.clear();
    });
  }

  /**
   * Emits the changes in an instrument's quote, at most once a frame. Callers that also show the `latest` pass the
   * quote that they have `loaded`. If that is newer, the stale `latest` is dropped: otherwise a message that holds only
   * a bid would be merged with it, and bring its old price back. Without an `id`, an instrument has no live quote.
   */
  of(symbol: string | null, loaded: SymbolSnapshotModel | null = null): Observable<SymbolSnapshotModel> {
    if (!symbol) return EMPTY;
    return new Observable((listener) => {
      const known = this.latest(symbol);
      if (loaded && known?.isOlderThan(loaded)) this.quotes.delete(symbol);
      const listeners = this.listeners.get(symbol) ?? new Set();
      this.listeners.set(symbol, listeners.add(listener));
      this.gather();
      return () => {
        listeners.delete(listener);
        if (listeners.size === 0) this.listeners.delete(symbol);
        this.gather();
      };
    });
  }

  /** What was last told of an instrument; it may hold no more than a price. */
  latest(symbol: string): SymbolSnapshotModel | null {
    return this.quotes.get(symbol) ?? null;
  }

  private gather(): void {
    this.gathering ??= setTimeout(() => {
      this.gathering = undefined;
      this.ask();
    }, GATHERING);
  }

  /** Each request replaces the previous one. */
  private ask(): void {
    if (this.isResting || this.listeners.size === 0) {
      this.disconnect();
      return;
    }
    this.service ??= this.connect();
    const symbols = [...this.listeners.keys()];
    this.service.addEvent(new WebsocketRequest({ event: 'subscribe', channels: ['Quotes'], result: true, symbols }));
  }

  private connect(): WebsocketService<SymbolSnapshotModel> {
    const callback = (json: unknown) => SymbolSnapshotModel.fromJson(json);
    const service = new WebsocketService({ callback, type: 'market' });
    service.getStream().subscribe((quote) => this.receive(quote));
    void service.connectWS();
    return service;
  }

  private disconnect(): void {
    clearTimeout(this.gathering);
    this.gathering = undefined;
    this.service?.disconnect();
    this.service = null;
  }

  private receive(quote: SymbolSnapshotModel): void {
    const { symbol, timeStamp } = quote;
    if (symbol === null) return;
    const latest = this.quotes.get(symbol)?.merge(quote) ?? quote;
    // `merge` keeps the former time where a message has none, and the new price would pass for a stale one.
    this.quotes.set(symbol, timeStamp === null ? latest.copyWith({ timeStamp }) : latest);
    this.moved.set(symbol, this.moved.get(symbol)?.merge(quote) ?? quote);
    this.frame ||= requestAnimationFrame(() => this.deliver());
  }

  private deliver(): void {
    this.frame = 0;
    const moved = [...this.moved];
    this.moved.clear();
    for (const [symbol, quote] of moved) {
      for (const listener of this.listeners.get(symbol) ?? []) listener.next(quote);
    }
  }
}

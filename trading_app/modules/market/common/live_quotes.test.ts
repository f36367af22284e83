// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { latestService, services } from '~/core/testing/websocket_service';
import { LiveQuotes } from './live_quotes';
import { withLatest } from './use_quote';

vi.mock('~/core/src/common/data/network/services/websocket_service', () => import('~/core/testing/websocket_service'));
const phone = await vi.hoisted(async () => ({ lifecycleChanges: new (await import('rxjs')).Subject() }));
vi.mock('~/platform/lifecycle', () => phone);

let quotes: LiveQuotes;
let told: string[];

const listen = (symbol: string) =>
  quotes.of(symbol).subscribe(({ price, volume }: SymbolSnapshotModel) => told.push(`${symbol} ${price} ${volume}`));
const asked = () => latestService().requests.map(({ symbols }) => symbols?.join());

beforeEach(() => {
  vi.useFakeTimers();
  services.length = 0;
  told = [];
  quotes = new LiveQuotes();
});
afterEach(() => vi.useRealTimers());

it('asks for all instruments in one request, and tells each listener its own quote once a frame', () => {
  const [a] = ['A', 'B', 'B'].map(listen);
  vi.advanceTimersByTime(100);
  expect(asked()).toEqual(['A,B']);
  latestService().push({ symbol: 'A', price: 1, volume: 7 }, { symbol: 'A', price: 2 }, { symbol: 'C', price: 3 });
  expect(told).toEqual([]);
  vi.advanceTimersByTime(20);
  expect(told).toEqual(['A 2 7']);

  a?.unsubscribe();
  listen('D');
  vi.advanceTimersByTime(100);
  expect(asked()).toEqual(['A,B', 'B,D']);
});

it('does not bring back a price of hours ago when a message holds only a bid', () => {
  const quoteAt = (hour: number, told: object) => ({ symbol: 'A', timeStamp: `2026-05-05T${hour}:00:00Z`, ...told });
  const push = (quote: object) => {
    vi.advanceTimersByTime(100);
    latestService().push(quote);
    vi.advanceTimersByTime(20);
  };
  const visit = listen('A');
  push(quoteAt(10, { price: 100 }));
  visit.unsubscribe();
  listen('A');
  quotes.of('A', SymbolSnapshotModel.fromJson(quoteAt(15, { price: 120 }))).subscribe();
  push(quoteAt(16, { bid: 119 }));
  expect([told, quotes.latest('A')?.price]).toEqual([['A 100 null', 'A null null'], null]);
});

it.each([
  ['2026-05-05T12:00:00Z', null],
  ['2026-05-05T01:00:00', '2026-05-05T23:00:00Z'],
  ['2026-05-05T23:00:00Z', '2026-05-05T01:00:00'],
])('takes what came last where the times tell nothing: loaded at %s, streamed at %s', (loadedAt, streamedAt) => {
  const shown = (loaded: SymbolSnapshotModel) => withLatest(loaded, quotes.latest('A')).price;
  const visit = (price: number) => {
    const loaded = SymbolSnapshotModel.fromJson({ symbol: 'A', price, timeStamp: loadedAt });
    const first = shown(loaded);
    const row = quotes.of('A', loaded).subscribe();
    vi.advanceTimersByTime(100);
    latestService().push({ symbol: 'A', price: price + 1, timeStamp: streamedAt });
    row.unsubscribe();
    return [first, shown(loaded)];
  };
  expect([visit(10), visit(20)]).toEqual([
    [10, 11],
    [20, 21],
  ]);
});

it('shows the streamed price also in a row that is first seen after it', () => {
  const [first, second] = [1, 2].map(() => SymbolSnapshotModel.fromJson({ symbol: 'A', price: 10 }));
  quotes.of('A', first).subscribe();
  vi.advanceTimersByTime(100);
  latestService().push({ symbol: 'A', price: 11 });
  expect(withLatest(second as SymbolSnapshotModel, quotes.latest('A')).price).toBe(11);
});

it('is connected only while somebody looks', () => {
  const a = listen('A');
  vi.advanceTimersByTime(100);
  phone.lifecycleChanges.next('paused');
  listen('B');
  vi.advanceTimersByTime(1000);
  expect(services.map(({ isOpen }) => isOpen)).toEqual([false]);
  phone.lifecycleChanges.next('resumed');
  vi.advanceTimersByTime(100);
  expect(asked()).toEqual(['A,B']);

  latestService().push({ symbol: 'A', price: 1 });
  SessionEnd.raise();
  a.unsubscribe();
  vi.advanceTimersByTime(20);
  expect([told, quotes.latest('A'), latestService().isOpen]).toEqual([[], null, false]);
});

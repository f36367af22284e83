// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { latestService, services } from '~/core/testing/websocket_service';
import { LiveQuotes } from './live_quotes';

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

it('asks at once for all that is looked at, and tells each its own quote once a frame', () => {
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

import { DAY, dateOf, MINUTE } from './dates.ts';
import type { Quote } from './market.ts';
import { round, seeded, swing } from './random.ts';

interface Bar {
  readonly at: string;
  readonly open: number;
  readonly high: number;
  readonly low: number;
  readonly close: number;
  readonly volume: number;
}

/** Evenly chosen from the whole list, its first and last among them. */
export function thinOut<Item>(items: readonly Item[], count: number): readonly Item[] {
  if (items.length <= count || count < 2) return items;
  const step = (items.length - 1) / (count - 1);
  return Array.from({ length: count }, (_, index) => items[Math.round(index * step)] as Item);
}

/** One bar for each day from `from` to today, whose closing prices lead up to the present one. */
export function dailyBars(quote: Quote, from: number): Bar[] {
  const { instrument, price, open, high, low, volume } = quote;
  const today = Date.now();
  const bars: Bar[] = [{ at: new Date(today).toISOString(), open, high, low, close: price, volume }];
  let close = quote.previousClose;
  for (let at = today - DAY; at >= from; at -= DAY) {
    const next = seeded(`${instrument.id} ${dateOf(at)}`);
    const opened = close / (1 + swing(next) * 0.03 + 0.0004);
    bars.push({
      at: `${dateOf(at)}T00:00:00.000Z`,
      open: round(opened),
      high: round(Math.max(opened, close) * (1 + next() * 0.006)),
      low: round(Math.min(opened, close) * (1 - next() * 0.006)),
      close: round(close),
      volume: Math.round(volume * (0.5 + next())),
    });
    close = opened;
  }
  return bars.reverse();
}

/** The prices between the start of this session and now, at most one a minute. */
export function sessionBars(quote: Quote, count: number): Bar[] {
  const { instrument, open, price, high, low, volume } = quote;
  const next = seeded(`${instrument.id} session`);
  const end = Date.now();
  const start = end - (end % DAY);
  const steps = Math.max(1, Math.min(count, Math.floor((end - start) / MINUTE)));
  let last = open;
  return Array.from({ length: steps }, (_, index) => {
    const done = (index + 1) / steps;
    const between = open + (price - open) * done + (1 - done) * swing(next) * (high - low) * 0.5;
    const close = round(Math.min(high, Math.max(low, between)));
    const bar = {
      at: new Date(start + (end - start) * done).toISOString(),
      open: last,
      high: Math.max(last, close),
      low: Math.min(last, close),
      close,
      volume: Math.round(volume / steps),
    };
    last = close;
    return bar;
  });
}

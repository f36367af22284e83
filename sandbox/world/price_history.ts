import { DAY, dateOf, MINUTE } from './dates.ts';
import { dailySwing, type Quote } from './market.ts';
import { round, seeded, swing } from './random.ts';

interface Bar {
  readonly at: string;
  readonly open: number;
  readonly high: number;
  readonly low: number;
  readonly close: number;
  readonly volume: number;
}

/** What prices gain in a day on average, as a part of `dailySwing`. */
const GROWTH = 0.01;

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
  const reach = dailySwing[instrument.kind];
  let close = quote.previousClose;
  for (let at = today - DAY; at >= from; at -= DAY) {
    const next = seeded(`${instrument.id} ${dateOf(at)}`);
    const opened = close / (1 + (swing(next) + GROWTH) * reach);
    bars.push({
      at: `${dateOf(at)}T00:00:00.000Z`,
      open: round(opened),
      high: round(Math.max(opened, close) * (1 + next() * reach * 0.2)),
      low: round(Math.min(opened, close) * (1 - next() * reach * 0.2)),
      close: round(close),
      volume: Math.round(volume * (0.5 + next())),
    });
    close = opened;
  }
  return bars.reverse();
}

/** The closing price of the day of a moment. */
export function closeOn(quote: Quote, moment: string): number {
  return dailyBars(quote, Date.parse(dateOf(moment)))[0]?.close ?? quote.price;
}

/** The lowest and the highest price of the last year, and what the price gained in it, in percent. */
export function yearOf(quote: Quote): { low: number; high: number; gain: number } {
  const bars = dailyBars(quote, Date.now() - 365 * DAY);
  return {
    low: Math.min(...bars.map(({ low }) => low)),
    high: Math.max(...bars.map(({ high }) => high)),
    gain: gainOf(quote, bars),
  };
}

/** What the price gained since the first bar closed, in percent. */
export function gainOf({ price }: Quote, [first]: readonly Bar[]): number {
  return first === undefined ? 0 : round((price / first.close - 1) * 100);
}

/** The prices between the start of this session and now, at most one a minute. */
export function sessionBars(quote: Quote, count: number): Bar[] {
  const { instrument, open, price, high, low, volume } = quote;
  const next = seeded(`${instrument.id} session`);
  const end = Date.now();
  const start = end - (end % DAY);
  const steps = Math.max(1, Math.min(count, Math.floor((end - start) / MINUTE)));
  let walked = 0;
  const walk = Array.from({ length: steps }, () => {
    walked += swing(next) / Math.sqrt(steps);
    return walked;
  });
  let last = open;
  return walk.map((way, index) => {
    const done = (index + 1) / steps;
    // A random walk, bent so that it ends at the present price.
    const between = open + (price - open) * done + (way - walked * done) * (high - low);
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

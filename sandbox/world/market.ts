import { now } from './dates.ts';
import type { Instrument } from './instruments.ts';
import { round, seeded, swing } from './random.ts';

export interface Quote {
  readonly instrument: Instrument;
  readonly price: number;
  readonly previousClose: number;
  readonly open: number;
  readonly low: number;
  readonly high: number;
  readonly volume: number;
  readonly at: string;
}

/** How far a price goes in a day, as a part of it. One move goes `MOVE` times that at most. */
export const dailySwing = { Stock: 0.04, ETF: 0.015, Bond: 0.004, Future: 0.03 };
const MOVE = 0.02;
/** Each move also pulls a price back by this part of its distance from the first price, or it would drift away. */
const RETURN = 0.001;
/** Raises the first prices, so that most have risen since yesterday. */
const GOOD_DAY = 0.15;

function firstQuote(instrument: Instrument): Quote {
  const next = seeded(instrument.id);
  const previousClose = instrument.startPrice;
  const reach = previousClose * dailySwing[instrument.kind];
  const price = round(previousClose + (swing(next) + GOOD_DAY) * reach);
  const open = round(previousClose + (swing(next) * reach) / 4);
  return {
    instrument,
    price,
    previousClose,
    open,
    low: round(Math.min(price, open) - next() * reach * 0.05),
    high: round(Math.max(price, open) + next() * reach * 0.05),
    volume: Math.round(20_000 + next() ** 3 * 4_000_000),
    at: now(),
  };
}

/** The present prices. They change only through `move`. */
export class Market {
  private readonly quotes = new Map<string, Quote>();
  private readonly next = seeded('market');

  quote(instrument: Instrument): Quote {
    const known = this.quotes.get(instrument.id);
    if (known !== undefined) return known;
    const quote = firstQuote(instrument);
    this.quotes.set(instrument.id, quote);
    return quote;
  }

  move(instrument: Instrument): Quote {
    const quote = this.quote(instrument);
    const reach = quote.price * dailySwing[instrument.kind] * MOVE;
    const back = (firstQuote(instrument).price - quote.price) * RETURN;
    const price = Math.max(0.01, round(quote.price + back + swing(this.next) * reach));
    const moved = {
      ...quote,
      price,
      low: Math.min(quote.low, price),
      high: Math.max(quote.high, price),
      volume: quote.volume + Math.round(this.next() * 500),
      at: now(),
    };
    this.quotes.set(instrument.id, moved);
    return moved;
  }
}

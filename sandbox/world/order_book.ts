import type { Quote } from './market.ts';
import { round, seeded } from './random.ts';

export interface Level {
  readonly price: number;
  readonly volume: number;
}

const LEVELS = 15;

/** What others offer to buy and to sell at, nearest to the price first. */
export function orderBook({ instrument, price }: Quote): { bids: Level[]; asks: Level[] } {
  const next = seeded(`${instrument.id} ${price}`);
  const step = Math.max(0.01, round(price * 0.0002));
  const side = (direction: 1 | -1): Level[] =>
    Array.from({ length: LEVELS }, (_, index) => ({
      price: round(price + direction * step * (index + 1)),
      volume: Math.round(50 + next() * 1500),
    }));
  return { bids: side(-1), asks: side(1) };
}

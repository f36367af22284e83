import type { Instrument } from './instruments.ts';
import { round, seeded } from './random.ts';

/** A bond's coupon, which is paid each half-year. */
export const COUPON = 22.5;
/** How many days before a payment the holders are recorded. */
export const RECORDED_BEFORE = 14;

/** What one unit pays at a time. */
export const payoutOf = ({ kind, startPrice }: Instrument) => (kind === 'Bond' ? COUPON : round(startPrice * 0.006));

/** How many days ago an instrument paid, the latest first. */
export function payoutDays({ id, kind }: Instrument): readonly number[] {
  const latest = 2 + Math.floor(seeded(`payouts ${id}`)() * 75);
  const [times, interval] = kind === 'Bond' ? [2, 182] : [5, 91];
  return Array.from({ length: times }, (_, index) => latest + index * interval);
}

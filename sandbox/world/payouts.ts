import type { Instrument } from './instruments.ts';
import { round } from './random.ts';

/** A bond's coupon, which is paid each half-year. */
export const COUPON = 22.5;
/** How many days before the payment the holders are written down. */
export const RECORDED_BEFORE = 14;

/** What one unit pays at a time. */
export const payoutOf = ({ kind, startPrice }: Instrument) => (kind === 'Bond' ? COUPON : round(startPrice * 0.006));

/** How many days ago that was, the latest first. */
export const payoutDays = ({ kind }: Instrument) => (kind === 'Bond' ? [92, 274] : [2, 93, 184, 275, 366]);

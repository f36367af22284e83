import { FACE_VALUE, type Instrument } from './instruments.ts';
import { round, seeded } from './random.ts';

/** What a bond pays in a year, in percent. Its name tells. */
export const couponRate = ({ name }: Instrument) => Number(/([\d.]+)% 20\d\d$/.exec(name)?.[1] ?? 0);
/** How many days before a payment the holders are recorded. */
export const RECORDED_BEFORE = 14;

/** What one unit pays at a time. */
export const payoutOf = (one: Instrument) =>
  round(one.kind === 'Bond' ? (FACE_VALUE * couponRate(one)) / 200 : one.startPrice * 0.006);

/** How many days ago an instrument paid, the latest first. */
export function payoutDays({ id, kind }: Instrument): readonly number[] {
  const latest = 2 + Math.floor(seeded(`payouts ${id}`)() * 75);
  const [times, interval] = kind === 'Bond' ? [2, 182] : [5, 91];
  return Array.from({ length: times }, (_, index) => latest + index * interval);
}

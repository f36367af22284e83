/**
 * JavaScript has one kind of number where the backends have two, and many texts show the difference:
 * a real prints its fraction even when it is whole ("100.0"), an integer never does.
 * Which form to use follows from what the number is, not from its value.
 */

/** A 64-bit identifier: a bigint where a number would lose digits. Compare it, print it, send it; never calculate. */
export type Id = number | bigint;

/** 1 → "1.0", 0.01 → "0.01", 1e-7 → "1e-7". */
export function realText(value: number): string {
  const text = Object.is(value, -0) ? '-0' : String(value);
  return /^-?\d+$/.test(text) ? `${text}.0` : text;
}

export function roundTo(value: number, decimals: number): number {
  return Number(value.toFixed(decimals));
}

/**
 * Drops the noise that sums of fractions leave: 34776.469999999994. Large ones have it within eight decimals, as in
 * 152585271.51000002, so only 14 digits count. A zero keeps its sign, which rounding would drop.
 */
export function withoutNoise(value: number): number {
  return value === 0 ? value : Number(roundTo(value, 8).toPrecision(14));
}

/** Drops further decimals. For money that can be spent: rounded up, it would be more than there is. */
export function cutTo(value: number, decimals: number): number {
  const unit = 10 ** decimals;
  // 2841.56 × 100 is a little less than 284156.
  return Math.trunc(roundTo(value * unit, 4)) / unit;
}

/** 7 → "07" */
export function padded(value: number, length = 2): string {
  return String(value).padStart(length, '0');
}

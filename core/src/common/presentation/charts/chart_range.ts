/** What the height of a chart stands for. */
export interface ChartRange {
  readonly low: number;
  readonly high: number;
  /** The distance between grid lines, counted from the lowest value. */
  readonly step: number;
}

/** Leaves some room above and below the values, and divides all of it into quarters. */
export function rangeAround(values: readonly number[]): ChartRange {
  const [lowest, highest] = [Math.min(...values), Math.max(...values)];
  const room = 0.15 * (highest - lowest) || 1;
  const [low, high] = [lowest - room, highest + room];
  return { low, high, step: (high - low) / 4 };
}

/** The values at the grid lines, without those at the very bottom and top. */
export function valuesBetween({ low, high, step }: ChartRange): readonly number[] {
  // Fractions add up to a little more or less than the whole.
  const count = Math.max(Math.ceil((high - low) / step - 1e-6) - 1, 0);
  return Array.from({ length: count }, (_, index) => low + step * (index + 1));
}

/** How far a value stands below the top: 0 at the top, 100 at the bottom. */
export function depthOf(value: number, { low, high }: ChartRange): number {
  return (100 * (high - value)) / (high - low);
}

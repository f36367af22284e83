const RED = '#f44336';
const hues = [RED, '#ff6632', '#ffeb3b', '#4caf50', '#009688', '#2196f3', '#3f51b5', '#9c27b0', '#e91e63', '#ffc107'];

/** The colours of the parts of an account, in their order. */
export const segmentColors: readonly string[] = [...hues, ...hues];

/** A piece of a ring: where it begins and how long it is, as parts of the way round from the top. */
export interface Segment {
  readonly start: number;
  readonly length: number;
  readonly color: string;
}

const GAP = 0.01;

/** What the gaps between segments take at most, however many there are. */
const ALL_GAPS = 0.2;

export function segmentsOf(shares: readonly number[]): readonly Segment[] {
  const sizes = shares.map(Math.abs);
  const total = sizes.reduce((sum, size) => sum + size, 0) || 1;
  const gap = shares.length === 1 ? 0 : Math.min(GAP, ALL_GAPS / shares.length);
  let start = 0;
  return sizes.map((size, index) => {
    const length = (size / total) * (1 - gap * shares.length);
    const segment = { start, length, color: segmentColors[index] ?? RED };
    start += length + gap;
    return segment;
  });
}

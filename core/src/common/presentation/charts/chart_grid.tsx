import { type ChartRange, depthOf, valuesBetween } from './chart_range';

export interface GridLook {
  readonly color: string;
  /** Lengths in pixels: "3 2" draws three and leaves out two. */
  readonly dash?: string;
}

/** The horizontal lines behind what a chart shows, in a drawing of 100 × 100. */
export function ChartGrid({ range, look: { color, dash } }: { range: ChartRange; look: GridLook }) {
  return valuesBetween(range).map((value, index) => {
    const y = depthOf(value, range);
    return (
      <path
        // biome-ignore lint/suspicious/noArrayIndexKey: a line is its place in the grid
        key={index}
        d={`M0 ${y}H100`}
        stroke={color}
        strokeDasharray={dash}
        vectorEffect="non-scaling-stroke"
      />
    );
  });
}

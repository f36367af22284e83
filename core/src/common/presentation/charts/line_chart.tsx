import { type PointerEvent, type ReactNode, useId, useState } from 'react';
import { ChartGrid, type GridLook } from './chart_grid';
import { type ChartRange, depthOf, valuesBetween } from './chart_range';
import styles from './line_chart.module.css';

interface ChartLine {
  /** The line goes straight over gaps. */
  readonly values: readonly (number | null)[];
  readonly color: string;
  /** In pixels. */
  readonly width?: number;
  /** Lengths in pixels: "4 4". */
  readonly dash?: string;
  /** How much of its colour fills the top of the area below it. */
  readonly fill?: number;
  /** Marks the last point. */
  readonly hasEnd?: boolean;
}

interface LineChartProps {
  /** The first is drawn over the others, and is the one that a finger touches. */
  lines: readonly ChartLine[];
  range: ChartRange;
  grid?: GridLook;
  /** What stands beside each grid line. */
  valueLabel: (value: number) => ReactNode;
  valuesAt?: 'left' | 'right';
  /** What stands below the point at an index; nothing below most. */
  pointLabel?: (index: number) => string | null;
  /** Keeps labels below the first and the last point from standing out at the sides. */
  keepsLabelsInside?: boolean;
  /** What the point under the finger says. */
  tooltip?: (value: number) => string;
}

/** A finger that is further than this from every point, in pixels, touches none. */
const REACH = 10;

const softGrid: GridLook = { color: 'rgb(255 255 255 / 20%)', dash: '3 2' };

/** Lines through equally spaced points. It fills its box. */
export function LineChart({
  lines,
  range,
  grid = softGrid,
  valueLabel,
  valuesAt = 'right',
  pointLabel,
  keepsLabelsInside = false,
  tooltip,
}: LineChartProps) {
  const [touched, setTouched] = useState<number | null>(null);
  const count = Math.max(...lines.map(({ values }) => values.length));
  const across = (index: number) => (count === 1 ? 50 : (100 * index) / (count - 1));
  const placeOf = (index: number, value: number) => ({
    left: `${across(index)}%`,
    top: `${depthOf(value, range)}%`,
  });

  function touch({ currentTarget, clientX }: PointerEvent) {
    const { left, width } = currentTarget.getBoundingClientRect();
    const step = width / Math.max(count - 1, 1);
    const index = Math.min(Math.max(Math.round((clientX - left) / step), 0), count - 1);
    const distance = Math.abs(clientX - left - (across(index) / 100) * width);
    setTouched(distance <= REACH ? index : null);
  }
  const leave = () => setTouched(null);
  /** The points with a date, for screen readers. */
  const told = lines[0]?.values.flatMap((value, index) => {
    const date = pointLabel?.(index);
    return tooltip && date && value !== null ? `${date}: ${tooltip(value)}` : [];
  });
  const under = touched === null ? null : (lines[0]?.values[touched] ?? null);

  return (
    <div
      className={`${styles.chart} ${valuesAt === 'left' ? styles.valuesLeft : ''}`}
      {...(told?.length && { role: 'img', 'aria-label': told.join(', ') })}
    >
      <div
        className={styles.plot}
        {...(tooltip && {
          onPointerDown: touch,
          onPointerMove: touch,
          onPointerUp: ({ pointerType }: PointerEvent) => pointerType === 'mouse' || leave(),
          onPointerLeave: leave,
          onPointerCancel: leave,
        })}
      >
        <svg className={styles.drawing} viewBox="0 0 100 100" preserveAspectRatio="none" aria-hidden>
          <ChartGrid range={range} look={grid} />
          {lines.toReversed().map((line, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a line is its place among the lines
            <Line key={index} line={line} range={range} across={across} />
          ))}
        </svg>
        {lines.map(
          ({ values, color, hasEnd }) =>
            hasEnd && <Dot key={color} color={color} size={6} place={placeOf(values.length - 1, values.at(-1) ?? 0)} />,
        )}
        {tooltip && touched !== null && under !== null && (
          <>
            <Dot color={lines[0]?.color} size={8} place={placeOf(touched, under)} />
            <output className={styles.tooltip} style={placeOf(touched, under)}>
              {tooltip(under)}
            </output>
          </>
        )}
      </div>
      <div className={styles.values}>
        {valuesBetween(range).map((value, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a label is its place beside the grid
          <span key={index} className={styles.value} style={{ top: `${depthOf(value, range)}%` }}>
            {valueLabel(value)}
          </span>
        ))}
      </div>
      {pointLabel && (
        <div className={styles.points}>
          {Array.from({ length: count }, (_, index) => index).map((index) => {
            const text = pointLabel(index);
            const shift = keepsLabelsInside ? across(index) : 50;
            return (
              text && (
                <span
                  key={index}
                  className={styles.point}
                  style={{ left: `${across(index)}%`, translate: `-${shift}%` }}
                >
                  {text}
                </span>
              )
            );
          })}
        </div>
      )}
    </div>
  );
}

interface LineProps {
  line: ChartLine;
  range: ChartRange;
  across: (index: number) => number;
}

function Line({ line: { values, color, width = 2, dash, fill }, range, across }: LineProps) {
  const gradient = useId();
  const points = values.flatMap((value, index) => (value === null ? [] : `${across(index)} ${depthOf(value, range)}`));
  const line = `M${points.join('L')}`;
  if (points.length === 0) return null;
  return (
    <>
      {fill !== undefined && (
        <>
          <linearGradient id={gradient} x2="0" y2="1">
            <stop stopColor={color} stopOpacity={fill} />
            <stop stopColor={color} stopOpacity={0} offset={1} />
          </linearGradient>
          <path fill={`url(#${gradient})`} d={`${line}V100H${across(0)}Z`} />
        </>
      )}
      <path className={styles.line} stroke={color} strokeWidth={width} strokeDasharray={dash} d={line} />
    </>
  );
}

interface DotProps {
  color: string | undefined;
  /** Across, in pixels. */
  size: number;
  place: { readonly left: string; readonly top: string };
}

function Dot({ color, size, place }: DotProps) {
  return <span className={styles.dot} style={{ ...place, width: size, backgroundColor: color }} />;
}

import styles from './bar_chart.module.css';
import { ChartGrid } from './chart_grid';
import { type ChartRange, depthOf } from './chart_range';

interface BarGroup {
  /** Stands below its bars. */
  readonly label: string;
  readonly values: readonly number[];
}

interface BarChartProps {
  groups: readonly BarGroup[];
  /** Of the first, second… bar of every group. */
  colors: readonly string[];
  range: ChartRange;
}

/** How many labels have room side by side. */
const LABELS = 8;

/** Groups of bars that begin at zero. It fills its box. Of many groups only some are labelled, the last among them. */
export function BarChart({ groups, colors, range }: BarChartProps) {
  const step = Math.ceil(groups.length / LABELS);
  return (
    <div className={styles.chart}>
      <svg className={styles.grid} viewBox="0 0 100 100" preserveAspectRatio="none" aria-hidden>
        <ChartGrid range={range} look={{ color: 'var(--border-default)' }} />
      </svg>
      {groups.map(({ label, values }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two years may bear the same name
        <div key={index} className={styles.group}>
          <div className={styles.bars}>
            {values.map((value, bar) => {
              const [top, bottom] = [depthOf(Math.max(value, 0), range), depthOf(Math.min(value, 0), range)];
              const box = { top: `${top}%`, height: `${bottom - top}%`, backgroundColor: colors[bar] };
              return <span key={colors[bar]} className={styles.bar} style={box} />;
            })}
          </div>
          <span className={styles.label} style={{ maxWidth: `${100 * step}%` }}>
            {(groups.length - 1 - index) % step === 0 && label}
          </span>
        </div>
      ))}
    </div>
  );
}

import { useId, useState } from 'react';
import type { PositionModel } from '~/core/src/common/data/models/account/position_model';
import { XNum } from '~/core/src/extensions/num_extension';
import styles from './portfolio_chart_sync_widget.module.css';
import { labelsOf, pointAt } from './segment_labels';
import { type Segment, segmentsOf } from './segments';

// In design units, from the middle of the chart.
const OUTER = 112;
const INNER = 0.8 * OUTER;
const MIDDLE = (OUTER + INNER) / 2;
const PULLED_OUT = 0.07 * OUTER;
const LABELS = { ring: OUTER, distance: OUTER + 14, height: 140 };

interface PortfolioChartSyncWidgetProps {
  /** The parts of the whole, from 0 to 1. */
  percentages: readonly number[];
  /** What the parts are, in the same order. Where there are several, a tap on a segment names it. */
  positions?: readonly PositionModel[];
  centerText: string;
  centerSubtitle: string | null;
}

/** A ring of coloured segments around a text. */
export function PortfolioChartSyncWidget({
  percentages,
  positions = [],
  centerText,
  centerSubtitle,
}: PortfolioChartSyncWidgetProps) {
  const sweep = useId();
  const [touched, setTouched] = useState(-1);
  const segments = segmentsOf(percentages);
  const canTouch = positions.length > 1;
  const shown = positions[touched];
  return (
    <figure className={styles.chart}>
      <svg viewBox="-195 -150 390 300" aria-hidden>
        <mask id={sweep} maskUnits="userSpaceOnUse" x="-195" y="-150" width="390" height="300">
          <circle className={styles.sweep} r={MIDDLE} pathLength="1" />
        </mask>
        {labelsOf(segments, LABELS).map(({ index, from, to, isLeft }) => (
          <g key={index} className={styles.label}>
            <path d={`M${from.x} ${from.y}L${to.x} ${to.y}`} />
            <text x={to.x + (isLeft ? -4 : 4)} y={to.y} textAnchor={isLeft ? 'end' : 'start'}>
              {`${(100 * (percentages[index] as number)).toFixed(2)}%`}
            </text>
          </g>
        ))}
        <g mask={`url(#${sweep})`}>
          {segments.map((segment, index) => (
            <Arc
              // biome-ignore lint/suspicious/noArrayIndexKey: a segment is its place in the ring
              key={index}
              segment={segment}
              isPulledOut={index === touched}
              onTap={canTouch ? () => setTouched(index === touched ? -1 : index) : undefined}
            />
          ))}
        </g>
      </svg>
      <figcaption className={styles.centre}>
        {shown === undefined ? (
          <>
            <strong className={styles.text} style={{ '--length': centerText.length }}>
              {centerText}
            </strong>
            {centerSubtitle}
          </>
        ) : (
          <p className={styles.tooltip}>
            {shown.symbolName}
            {shown.symbolCode && (
              <span className={styles.share}>
                {shown.symbolCode} {XNum.formatToPercent(percentages[touched] as number)}
              </span>
            )}
          </p>
        )}
      </figcaption>
    </figure>
  );
}

interface ArcProps {
  segment: Segment;
  isPulledOut: boolean;
  onTap: (() => void) | undefined;
}

function Arc({ segment, isPulledOut, onTap }: ArcProps) {
  const { x, y } = pointAt(segment, isPulledOut ? PULLED_OUT : 0);
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the list below tells the same to those who don't see the chart
    <g className={styles.arc} style={{ translate: `${x}px ${y}px` }} onClick={onTap}>
      <circle
        r={MIDDLE}
        pathLength="1"
        transform="rotate(-90)"
        stroke={segment.color}
        strokeWidth={OUTER - INNER}
        strokeDasharray={`${segment.length} 1`}
        strokeDashoffset={-segment.start}
      />
    </g>
  );
}

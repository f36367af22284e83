import { useId } from 'react';
import type { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import styles from './equity_chart.module.css';

/** The slopes of a curve through equally spaced values that bends as little as it can. */
function slopesOf(values: readonly number[]): readonly number[] {
  const last = values.length - 1;
  const at = (index: number) => values[Math.min(Math.max(index, 0), last)] as number;
  // Each slope depends on its neighbours: one pass solves for the next one, the way back puts it in.
  const steps: { factor: number; rest: number }[] = [];
  for (let index = 0, before = { factor: 0, rest: 0 }; index <= last; index++) {
    const factor = 1 / ((index === 0 || index === last ? 2 : 4) - before.factor);
    before = { factor, rest: (3 * (at(index + 1) - at(index - 1)) - before.rest) * factor };
    steps.push(before);
  }
  return steps.reduceRight<number[]>((slopes, { factor, rest }) => [rest - factor * (slopes[0] ?? 0), ...slopes], []);
}

/** A smooth line through equally spaced heights, one unit apart. */
function smoothLine(heights: readonly number[]): string {
  const slopes = slopesOf(heights);
  const curves = heights.slice(1).map((end, index) => {
    const start = heights[index] as number;
    const leaving = start + (slopes[index] as number) / 3;
    const arriving = end - (slopes[index + 1] as number) / 3;
    return `C${index + 1 / 3} ${leaving} ${index + 2 / 3} ${arriving} ${index + 1} ${end}`;
  });
  return `M0 ${heights[0]}${curves.join('')}`;
}

/** How a strategy did, in small. It fills its box. */
export function EquityChart({ strategy, color }: { strategy: StrategyModel; color: string }) {
  const gradient = useId();
  const { equityPct, minEl, maxEl } = strategy;
  if (equityPct === null || equityPct.length < 2) return null;
  // The curve runs in the upper half, over a ground as high as itself.
  const amplitude = maxEl - minEl || 1;
  const top = Math.ceil(2.15 * amplitude);
  const line = smoothLine(equityPct.map((percent) => top - (percent - minEl + amplitude)));
  const last = equityPct.length - 1;
  return (
    <svg className={styles.chart} viewBox={`0 0 ${last} ${top}`} preserveAspectRatio="none" aria-hidden>
      <linearGradient id={gradient} x2="0" y2="1">
        <stop stopColor={color} stopOpacity={0.5} />
        <stop stopColor={color} stopOpacity={0} offset={1} />
      </linearGradient>
      <path fill={`url(#${gradient})`} d={`${line}V${top}H0Z`} />
      <path className={styles.line} stroke={color} d={line} />
    </svg>
  );
}

import { memo, useId } from 'react';
import type { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import styles from './equity_chart.module.css';

/** The slopes of a curve through equally spaced heights that bends as little as it can. */
function slopesOf(heights: readonly number[]): readonly number[] {
  const last = heights.length - 1;
  const at = (index: number) => heights[Math.min(Math.max(index, 0), last)] as number;
  // Each slope depends on both its neighbours (a tridiagonal system). The first loop eliminates the previous slope, the
  // second loop the next one.
  const factors: number[] = [];
  const slopes: number[] = [];
  for (let index = 0; index <= last; index++) {
    const weight = index === 0 || index === last ? 2 : 4;
    const factor = 1 / (weight - (factors[index - 1] ?? 0));
    factors.push(factor);
    slopes.push((3 * (at(index + 1) - at(index - 1)) - (slopes[index - 1] ?? 0)) * factor);
  }
  for (let index = last - 1; index >= 0; index--) {
    slopes[index] = (slopes[index] as number) - (factors[index] as number) * (slopes[index + 1] as number);
  }
  return slopes;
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

/** A small chart of how a strategy did. It fills its box. */
export const EquityChart = memo(function EquityChart({ strategy, color }: { strategy: StrategyModel; color: string }) {
  const gradient = useId();
  const { equityPct, minEl, maxEl } = strategy;
  if (equityPct === null || equityPct.length < 2) return null;
  // The curve runs in the upper half, above an area as high as itself.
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
});

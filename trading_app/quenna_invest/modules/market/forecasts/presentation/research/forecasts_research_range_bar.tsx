import styles from './forecasts_research_range_bar.module.css';

interface ForecastsResearchRangeBarProps {
  /** From 0 to 1. */
  position: number;
  /** Colours the whole bar, from the worst to the best, instead of filling it up to the position. */
  isGradient?: boolean;
  /** Floats over the position. */
  bubble?: string;
  /** What stands at the two ends. */
  labels?: readonly [low: string, high: string];
}

/** A bar with a marker at a position between its two ends. */
export function ForecastsResearchRangeBar({ position, isGradient, bubble, labels }: ForecastsResearchRangeBarProps) {
  return (
    <div style={{ '--position': Math.min(Math.max(position, 0), 1) }}>
      {labels?.some(Boolean) && (
        <p className={styles.labels}>
          <span>{labels[0]}</span>
          <span>{labels[1]}</span>
        </p>
      )}
      {bubble && (
        <p className={styles.over}>
          <span className={styles.bubble}>{bubble}</span>
        </p>
      )}
      <div className={`${styles.bar} ${isGradient ? styles.gradient : ''}`}>
        <span className={styles.marker} />
      </div>
    </div>
  );
}

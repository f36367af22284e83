import styles from './sector_trend.module.css';

/** Says that a sector rises or falls, in the colour of that. */
export function SectorTrend({ isUp, text }: { isUp: boolean; text: string }) {
  return <span className={isUp ? styles.up : styles.down}>{text}</span>;
}

import styles from './sector_trend.module.css';

/** Tells where a sector goes. */
export function SectorTrend({ isUp, text }: { isUp: boolean; text: string }) {
  return <span className={isUp ? styles.up : styles.down}>{text}</span>;
}

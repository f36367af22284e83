import { XNum } from '~/core/src/extensions/num_extension';
import styles from './day_change.module.css';

export interface DayChangeProps {
  changePct: number | null;
  /** What a price that has not changed looks like. */
  unchanged?: 'rise' | 'fall' | undefined;
}

/** How much a price has changed today, in percent. */
export function DayChange({ changePct, unchanged = 'rise' }: DayChangeProps) {
  const look = changePct ? (changePct < 0 ? 'fall' : 'rise') : unchanged;
  return <span className={styles[look]}>{changePct !== null && XNum.positivePercent(changePct)}</span>;
}

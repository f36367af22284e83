import { XNum } from '~/core/src/extensions/num_extension';
import styles from './day_change.module.css';

/** How much a price has changed today, in percent. */
export function DayChange({ changePct }: { changePct: number | null }) {
  const isFall = changePct !== null && changePct < 0;
  return (
    <span className={isFall ? styles.fall : styles.rise}>{changePct !== null && XNum.positivePercent(changePct)}</span>
  );
}

import { XDateTime } from '~/core/src/extensions/date_time_extension';
import type { DateTime } from '~/platform/date_time';
import styles from './date_cell.module.css';

type DateCellState = 'usual' | 'current' | 'selected' | 'disabled';

/** How a day is drawn. Days of a range join into one band, which is rounded at its ends. */
export interface DateLook {
  readonly state: DateCellState;
  readonly rounding?: 'all' | 'left' | 'right' | 'none';
}

interface DateCellProps {
  date: DateTime;
  look: DateLook;
  /** Without it the day cannot be tapped. */
  onTap: (() => void) | undefined;
}

export function DateCell({ date, look: { state, rounding = 'all' }, onTap }: DateCellProps) {
  return (
    <button
      type="button"
      className={`${styles.cell} ${styles[state]} ${styles[rounding]}`}
      disabled={onTap === undefined}
      aria-label={XDateTime.formatDate(date, 'd MMMM yyyy')}
      aria-pressed={state === 'selected'}
      onClick={onTap}
    >
      {date.day}
    </button>
  );
}

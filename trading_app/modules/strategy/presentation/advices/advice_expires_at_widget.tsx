import { AppProgessBar } from '~/core/src/common/presentation/layout/app_progess_bar';
import type { DateTime } from '~/platform/date_time';
import styles from './advice_card.module.css';
import { passedPercent, useMoment, validityText } from './advice_validity';

/** How long an advice can still be followed. */
export function AdviceExpiresAtWidget({ start, end }: { start: DateTime; end: DateTime }) {
  const now = useMoment(end);
  return (
    <div className={styles.validity}>
      <AppProgessBar progress={passedPercent(start, end, now)} />
      <p className={styles.muted}>{validityText(end, now)}</p>
    </div>
  );
}

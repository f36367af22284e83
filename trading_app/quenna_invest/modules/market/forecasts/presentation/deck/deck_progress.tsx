import { AppProgessBar } from '~/core/src/common/presentation/layout/app_progess_bar';
import styles from './deck_progress.module.css';

/** How far the client has come through the questions. It counts from 0. */
export function DeckProgress({ index, count }: { index: number; count: number }) {
  const last = count - 1;
  return (
    <div className={styles.progress}>
      <AppProgessBar progress={last > 0 ? (100 * index) / last : 100} color="var(--accent-on-container)" />
      <span className={styles.counter}>
        {index} / {last}
      </span>
    </div>
  );
}

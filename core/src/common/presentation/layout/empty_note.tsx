import { Picture } from '~/core/src/common/config/assets/picture';
import styles from './empty_note.module.css';

/** Stands where a section has nothing to show. */
export function EmptyNote({ text }: { text: string }) {
  return (
    <div className={styles.note}>
      <span className={styles.sign}>
        <Picture path="assets/icons/circle_exclamation.svg" color="var(--text-tertiary)" width="24px" height="24px" />
      </span>
      <p>{text}</p>
    </div>
  );
}

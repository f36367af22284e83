import type { CSSProperties, ReactNode } from 'react';
import { Picture } from '~/core/src/common/config/assets/picture';
import styles from './app_checkbox_button.module.css';

interface AppCheckboxButtonProps {
  value: boolean;
  /** Called with the opposite of `value`. */
  onChanged?: (value: boolean) => void;
  /** The padding around, the label's style and colour, `alignItems: 'start'` for a label of several lines. */
  style?: CSSProperties;
  id?: string;
}

/** What screen readers call the box: its label, which may hold links, or a `name` that nobody sees. */
type Caption = { label: ReactNode; name?: never } | { label?: never; name: string | null };

/** A box to tick. A tap on its label counts, too. */
export function AppCheckboxButton({ value, onChanged, label, name, style, id }: AppCheckboxButtonProps & Caption) {
  return (
    <label className={styles.row} style={style}>
      <input
        type="checkbox"
        id={id}
        aria-label={name ?? undefined}
        className={styles.input}
        checked={value}
        disabled={onChanged === undefined}
        onChange={() => onChanged?.(!value)}
      />
      <span className={styles.box}>
        <Picture path="assets/icons/check.svg" color="var(--text-primary)" width="100%" height="100%" />
      </span>
      <span className={styles.label}>{label}</span>
    </label>
  );
}

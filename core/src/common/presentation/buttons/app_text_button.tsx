import type { CSSProperties, ReactNode } from 'react';
import styles from './app_text_button.module.css';

export interface AppTextButtonProps {
  text: string;
  /** Without it the button is disabled. */
  onPressed?: (() => void) | undefined;
  /** Stands before the label. */
  icon?: ReactNode;
  /** For one of several choices: whether it is the chosen one. */
  isSelected?: boolean;
  /** The label's style and colour, the box, and its place (`alignSelf`, `width`) where they differ. */
  style?: CSSProperties;
  id?: string;
}

/** A compact button, as wide as its label. */
export function AppTextButton({ text, onPressed, icon, isSelected, style, id }: AppTextButtonProps) {
  return (
    <button
      type="button"
      id={id}
      className={styles.button}
      style={style}
      disabled={onPressed === undefined}
      aria-pressed={isSelected}
      onClick={onPressed}
    >
      {icon}
      <span className={styles.label}>{text}</span>
    </button>
  );
}

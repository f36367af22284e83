import type { CSSProperties, ReactNode } from 'react';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import styles from './app_button.module.css';

/** Background and label, as the edition pairs them. */
type ButtonLook = 'primary' | 'ghost' | 'ghostAccent' | 'light' | 'tonal' | 'destructive' | 'success';

interface AppButtonProps {
  text: string;
  /** Without it the button is disabled. */
  onPressed?: (() => void) | undefined;
  /** Shows a loader and takes no taps. */
  isLoading?: boolean;
  look?: ButtonLook;
  leading?: ReactNode;
  trailing?: ReactNode;
  /** The label's style, height and corners where they differ: `{ font: 'var(--h3)', height: … }`. */
  style?: CSSProperties;
  /** The name by which automated checks find the button. */
  id?: string;
}

/** The main action of a screen. */
export function AppButton({
  text,
  onPressed,
  isLoading = false,
  look = 'primary',
  leading,
  trailing,
  style,
  id,
}: AppButtonProps) {
  return (
    <button
      type="button"
      id={id}
      className={`${styles.button} ${styles[look]}`}
      style={style}
      disabled={onPressed === undefined || isLoading}
      aria-busy={isLoading}
      aria-label={isLoading ? text : undefined}
      onClick={onPressed}
    >
      {isLoading ? (
        <span className={styles.loader}>
          <AppLoader />
        </span>
      ) : (
        <>
          {leading}
          <span className={styles.label}>{text}</span>
          {trailing}
        </>
      )}
    </button>
  );
}

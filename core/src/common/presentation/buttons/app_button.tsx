import { type CSSProperties, type ReactNode, useLayoutEffect, useRef } from 'react';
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

/** A label that does not fit gets smaller, and then a second line. */
function Label({ text }: { text: string }) {
  const label = useRef<HTMLSpanElement>(null);
  useLayoutEffect(() => {
    const element = label.current as HTMLSpanElement;
    const fit = () => {
      element.className = styles.label as string;
      for (const next of [styles.small, styles.wrapped]) {
        if (element.scrollWidth > element.clientWidth) element.classList.add(next as string);
      }
    };
    fit();
    // The font of an alphabet may load after the text is shown, and have another width.
    document.fonts?.addEventListener('loadingdone', fit);
    return () => document.fonts?.removeEventListener('loadingdone', fit);
  });
  return <span ref={label}>{text}</span>;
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
          <Label text={text} />
          {trailing}
        </>
      )}
    </button>
  );
}

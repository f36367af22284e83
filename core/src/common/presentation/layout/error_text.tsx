import type { CSSProperties } from 'react';
import { bringIntoSight } from './bring_into_sight';
import styles from './error_text.module.css';

interface ErrorTextProps {
  /** Nothing is shown without it. */
  text: string | null | undefined;
  /** Another text style or margin. */
  style?: CSSProperties;
}

/** What keeps the client from going on. The page scrolls there, and screen readers read it out. */
export function ErrorText({ text, style }: ErrorTextProps) {
  if (!text) return null;
  return (
    <p key={text} ref={bringIntoSight} className={styles.error} style={style} role="alert">
      {text}
    </p>
  );
}

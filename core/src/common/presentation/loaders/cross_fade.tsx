import { type ReactNode, useState } from 'react';
import styles from './cross_fade.module.css';

interface CrossFadeProps {
  /** Names what is shown. When it changes, the old content fades into the new. */
  name: string;
  milliseconds?: number;
  children: (name: string) => ReactNode;
}

export function CrossFade({ name, milliseconds = 200, children }: CrossFadeProps) {
  const [shown, setShown] = useState(name);
  const [leaving, setLeaving] = useState<string | null>(null);
  if (shown !== name) {
    setLeaving(shown);
    setShown(name);
  }
  const animationDuration = `${milliseconds}ms`;
  return (
    <span className={styles.layers}>
      <span key={name} className={leaving === null ? undefined : styles.arriving} style={{ animationDuration }}>
        {children(name)}
      </span>
      {leaving !== null && (
        <span
          key={leaving}
          className={styles.leaving}
          style={{ animationDuration }}
          onAnimationEnd={() => setLeaving(null)}
          aria-hidden
        >
          {children(leaving)}
        </span>
      )}
    </span>
  );
}

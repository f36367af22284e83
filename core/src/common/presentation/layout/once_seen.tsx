import { type PropsWithChildren, useEffect, useRef, useState } from 'react';
import styles from './once_seen.module.css';

interface OnceSeenProps {
  /** It is in sight from the beginning. */
  isSeen: boolean;
}

/** One row of hundreds: it costs next to nothing until the user comes near it. */
export function OnceSeen({ isSeen: isFirst, children }: PropsWithChildren<OnceSeenProps>) {
  const row = useRef<HTMLDivElement>(null);
  const [isSeen, setSeen] = useState(isFirst);
  useEffect(() => {
    const { current } = row;
    const onChange = (event: Event) => (event as ContentVisibilityAutoStateChangeEvent).skipped || setSeen(true);
    current?.addEventListener('contentvisibilityautostatechange', onChange);
    return () => current?.removeEventListener('contentvisibilityautostatechange', onChange);
  }, []);
  return (
    <div ref={row} className={styles.row}>
      {isSeen && children}
    </div>
  );
}

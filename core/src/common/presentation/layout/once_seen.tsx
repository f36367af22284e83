import { type PropsWithChildren, useEffect, useRef, useState } from 'react';
import styles from './once_seen.module.css';

/** No phone shows more rows at once. */
const IN_SIGHT = 12;

interface OnceSeenProps {
  /** The row's place in its list. The first ones are in sight from the beginning. */
  index: number;
}

/** One row of hundreds. Its content is rendered when the user first scrolls near it, and stays from then on. */
export function OnceSeen({ index, children }: PropsWithChildren<OnceSeenProps>) {
  const row = useRef<HTMLDivElement>(null);
  const [isSeen, setSeen] = useState(index < IN_SIGHT);
  useEffect(() => {
    const { current } = row;
    const onChange = (event: Event) => (event as ContentVisibilityAutoStateChangeEvent).skipped || setSeen(true);
    current?.addEventListener('contentvisibilityautostatechange', onChange);
    return () => current?.removeEventListener('contentvisibilityautostatechange', onChange);
  }, []);
  return (
    <div ref={row} className={index < IN_SIGHT ? undefined : styles.row}>
      {isSeen && children}
    </div>
  );
}

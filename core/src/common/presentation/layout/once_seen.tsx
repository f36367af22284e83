import { type PropsWithChildren, type ReactNode, useEffect, useRef, useState } from 'react';
import styles from './once_seen.module.css';

/** No phone shows more rows at once. */
const IN_SIGHT = 12;

interface OnceSeenProps {
  /** The row's place in its list. The first ones are in sight from the beginning. */
  index: number;
}

/**
 * One row of hundreds. Its content is rendered when the user first scrolls near it, and stays from then on. Out of sight
 * it misses changes, until the user comes back.
 */
export function OnceSeen({ index, children }: PropsWithChildren<OnceSeenProps>) {
  const row = useRef<HTMLDivElement>(null);
  const [isNear, setNear] = useState(false);
  const drawn = useRef<ReactNode>(null);
  // React skips an element that it has drawn before: live values would otherwise render hundreds of rows at once.
  if (isNear || index < IN_SIGHT) drawn.current = children;
  useEffect(() => {
    const { current } = row;
    const onChange = (event: Event) => setNear(!(event as ContentVisibilityAutoStateChangeEvent).skipped);
    current?.addEventListener('contentvisibilityautostatechange', onChange);
    return () => current?.removeEventListener('contentvisibilityautostatechange', onChange);
  }, []);
  return (
    <div ref={row} className={index < IN_SIGHT ? undefined : styles.row}>
      {drawn.current}
    </div>
  );
}

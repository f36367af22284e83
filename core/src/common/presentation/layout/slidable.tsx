import { type PropsWithChildren, type ReactNode, useEffect, useRef } from 'react';
import styles from './slidable.module.css';

interface SlidableProps {
  /** Stands behind the end of the row. */
  action: ReactNode;
}

/** A row of a list that can be pushed towards its start, to reach what is behind its end. It returns when anything else scrolls. */
export function Slidable({ action, children }: PropsWithChildren<SlidableProps>) {
  const strip = useRef<HTMLDivElement>(null);
  useEffect(() => {
    const onScroll = ({ target }: Event) => {
      const { current } = strip;
      if (current !== null && target !== current && current.scrollLeft > 0)
        current.scrollTo({ left: 0, behavior: 'smooth' });
    };
    document.addEventListener('scroll', onScroll, { capture: true, passive: true });
    return () => document.removeEventListener('scroll', onScroll, { capture: true });
  }, []);
  return (
    <div ref={strip} className={styles.strip}>
      <div className={styles.row}>{children}</div>
      <div className={styles.action}>{action}</div>
    </div>
  );
}

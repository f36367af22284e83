import { type PropsWithChildren, type ReactNode, useEffect, useRef } from 'react';
import styles from './swipe_actions.module.css';

interface SwipeActionsProps {
  /** Buttons that come into sight at the row's end; without them it stays where it is. */
  actions: ReactNode;
  /** Of the place for them. */
  width?: string;
}

/** A row of a list that shows buttons when it is pulled towards its start. */
export function SwipeActions({ actions, width = '40%', children }: PropsWithChildren<SwipeActionsProps>) {
  const strip = useRef<HTMLDivElement>(null);
  useEffect(() => {
    const close = ({ target }: Event) => {
      if (target !== strip.current) strip.current?.scrollTo({ left: 0, behavior: 'smooth' });
    };
    document.addEventListener('scroll', close, true);
    return () => document.removeEventListener('scroll', close, true);
  }, []);
  return (
    <div ref={strip} className={styles.strip}>
      <div className={styles.content}>{children}</div>
      {actions && (
        <div className={styles.actions} style={{ width }}>
          {actions}
        </div>
      )}
    </div>
  );
}

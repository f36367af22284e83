import { type MouseEvent, type PropsWithChildren, type ReactNode, useEffect, useRef } from 'react';
import styles from './swipe_actions.module.css';

interface SwipeActionsProps {
  /** Buttons that come into sight at the row's end; without them it stays where it is. */
  actions: ReactNode;
  /** Of the place for them. */
  width?: string;
}

/** Whether the row is pulled as far as it goes: its buttons stand where they stay. Positions are rounded. */
function isOpen({ scrollLeft, scrollWidth, clientWidth }: Element): boolean {
  return scrollLeft > scrollWidth - clientWidth - 2;
}

/** A row of a list that shows buttons when it is pulled towards its start. */
export function SwipeActions({ actions, width = '40%', children }: PropsWithChildren<SwipeActionsProps>) {
  const strip = useRef<HTMLDivElement>(null);
  /** Whether the row was open when the latest touch began. */
  const wasOpen = useRef(false);
  useEffect(() => {
    const close = () => strip.current?.scrollTo({ left: 0, behavior: 'smooth' });
    // Only the list around it closes it: two rows that closed each other would slide to and fro.
    const onScrolled = ({ target }: Event) => {
      if (target !== strip.current && (target as Node).contains(strip.current)) close();
    };
    // Beside another open row, a second tap on its button would hit this one's, which takes its place.
    const onTouched = ({ target }: Event) => {
      if (!strip.current?.contains(target as Node)) close();
    };
    document.addEventListener('scroll', onScrolled, true);
    document.addEventListener('pointerdown', onTouched, true);
    return () => {
      document.removeEventListener('scroll', onScrolled, true);
      document.removeEventListener('pointerdown', onTouched, true);
    };
  }, []);
  /** While the row slides, a button passes the place of its neighbour, which may do the opposite. */
  function onClick(event: MouseEvent) {
    const isTap = event.detail > 0;
    if (isTap && !(wasOpen.current && isOpen(strip.current as Element))) event.stopPropagation();
  }
  return (
    <div
      ref={strip}
      className={styles.strip}
      onPointerDownCapture={({ currentTarget }) => {
        wasOpen.current = isOpen(currentTarget);
      }}
    >
      <div className={styles.content}>{children}</div>
      {actions && (
        <div className={styles.actions} style={{ width }} onClickCapture={onClick}>
          {actions}
        </div>
      )}
    </div>
  );
}

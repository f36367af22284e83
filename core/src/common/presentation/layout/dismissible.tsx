import { type PropsWithChildren, type ReactNode, useId, useRef } from 'react';
import { useMessages } from '~/core/generated/l10n';
import styles from './dismissible.module.css';

/** How long a refused row needs to come back, in milliseconds. */
const RETURNING = 500;

interface DismissibleProps {
  /** Stands behind the row at its end. */
  background: ReactNode;
  backgroundColor?: string;
  /** The row was swiped away. It returns unless this is answered with true. */
  onConfirm: () => Promise<boolean>;
  /** The row has gone. */
  onDismissed: () => void;
}

/** A row of a list that can be swiped away towards its start. */
export function Dismissible({
  background,
  backgroundColor,
  onConfirm,
  onDismissed,
  children,
}: PropsWithChildren<DismissibleProps>) {
  const { toDelete } = useMessages();
  const contentId = useId();
  const row = useRef<HTMLDivElement>(null);
  const strip = useRef<HTMLDivElement>(null);
  const isAway = useRef(false);

  async function onScroll({ currentTarget: strip }: { currentTarget: HTMLElement }) {
    if (isAway.current || strip.scrollLeft < strip.clientWidth - 1) return;
    isAway.current = true;
    if (await onConfirm()) {
      const height = `${strip.offsetHeight}px`;
      await row.current?.animate({ height: [height, '0'] }, { duration: 300, easing: 'ease', fill: 'forwards' })
        .finished;
      onDismissed();
    } else {
      strip.scrollTo({ left: 0, behavior: 'smooth' });
      setTimeout(() => {
        isAway.current = false;
      }, RETURNING);
    }
  }
  /** For those who can't swipe. */
  function swipe() {
    strip.current?.scrollTo({ left: strip.current.clientWidth, behavior: 'smooth' });
  }
  return (
    <div ref={row} className={styles.row}>
      <div className={styles.background} style={{ backgroundColor }}>
        {background}
      </div>
      <div ref={strip} className={styles.strip} onScroll={(event) => void onScroll(event)}>
        <div id={contentId} className={styles.content}>
          {children}
        </div>
      </div>
      <button type="button" className={styles.delete} aria-describedby={contentId} onClick={swipe}>
        {toDelete}
      </button>
    </div>
  );
}

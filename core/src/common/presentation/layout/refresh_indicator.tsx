import { type PointerEvent, type PropsWithChildren, type UIEvent, useRef, useState } from 'react';
import styles from './refresh_indicator.module.css';

/** How far the finger pulls, in pixels, until letting go refreshes. */
const FAR_ENOUGH = 110;
/** A finger that moved less than this is still tapping. */
const SLOP = 8;
/** In milliseconds: a shorter turn of the arc would not be seen. */
const SHORTEST = 300;

interface RefreshIndicatorProps {
  /** The indicator stays until this has ended. */
  onRefresh: () => unknown;
  /** How far from the top it stays, in pixels. */
  displacement?: number;
}

interface Pull {
  readonly startX: number;
  readonly startY: number;
  /** 1 when letting go refreshes; 0 until the finger has pulled. */
  progress: number;
}

/**
 * Refreshes when it is pulled down at its top. It scrolls its content, unless a list in it asks for its own scrolling.
 */
export function RefreshIndicator({ onRefresh, displacement = 40, children }: PropsWithChildren<RefreshIndicatorProps>) {
  const pull = useRef<Pull | null>(null);
  const [isRefreshing, setRefreshing] = useState(false);

  async function refresh() {
    setRefreshing(true);
    const shortest = new Promise((resolve) => setTimeout(resolve, SHORTEST));
    try {
      await Promise.all([onRefresh(), shortest]);
    } finally {
      setRefreshing(false);
    }
  }

  function onScroll({ target, currentTarget: list }: UIEvent) {
    const isScrolled = list.scrollTop > 0 || (target as Element).scrollTop > 0;
    list.toggleAttribute('data-scrolled', isScrolled);
  }

  function onPointerDown({ isPrimary, clientX, clientY, currentTarget: list }: PointerEvent) {
    if (!isPrimary || isRefreshing || list.hasAttribute('data-scrolled')) return;
    pull.current = { startX: clientX, startY: clientY, progress: 0 };
  }

  function onPointerMove({ clientX, clientY, pointerId, currentTarget: list }: PointerEvent<HTMLElement>) {
    const { current } = pull;
    if (current === null) return;
    const down = clientY - current.startY;
    const aside = Math.abs(clientX - current.startX);
    if (current.progress === 0) {
      if (Math.max(Math.abs(down), aside) < SLOP) return;
      if (down <= aside) {
        pull.current = null;
        return;
      }
      // From now on nothing under the finger takes it for a tap.
      list.setPointerCapture(pointerId);
      list.dataset.pulled = '';
    }
    current.progress = Math.max(down, 1) / FAR_ENOUGH;
    list.style.setProperty('--pull', `${current.progress}`);
  }

  function finish(list: HTMLElement, canRefresh: boolean) {
    const progress = pull.current?.progress ?? 0;
    pull.current = null;
    delete list.dataset.pulled;
    list.style.removeProperty('--pull');
    if (canRefresh && progress >= 1) void refresh();
  }

  return (
    <div
      className={styles.list}
      style={{ '--displacement': `${displacement}px` }}
      onScrollCapture={onScroll}
      onPointerDown={onPointerDown}
      onPointerMove={onPointerMove}
      onPointerUp={({ currentTarget }) => finish(currentTarget, true)}
      onPointerLeave={({ currentTarget }) => finish(currentTarget, false)}
    >
      <div className={`${styles.place} ${isRefreshing ? styles.refreshing : ''}`}>
        <svg className={styles.circle} viewBox="0 0 40 40" aria-hidden>
          <circle cx="20" cy="20" r="9" pathLength="1" />
        </svg>
      </div>
      {children}
    </div>
  );
}

import { type PointerEvent, type PropsWithChildren, type UIEvent, useEffect, useRef, useState } from 'react';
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
  const frame = useRef<HTMLDivElement>(null);
  const pull = useRef<Pull | null>(null);
  /** What is scrolled down now: the content, or a list in it. */
  const scrolled = useRef<Element | null>(null);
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

  function setScrolled(list: Element | null) {
    scrolled.current = list;
    frame.current?.toggleAttribute('data-scrolled', list !== null);
  }

  // Stale: a list that was replaced while scrolled down would keep the new one from being pulled.
  useEffect(() => {
    if (scrolled.current?.isConnected === false) setScrolled(null);
  });

  /** Rows that scroll sideways emit the event too, and say nothing about the list around them. */
  function onScroll({ target }: UIEvent) {
    const list = target as Element;
    if (list.scrollTop > 0) setScrolled(list);
    else if (list === scrolled.current) setScrolled(null);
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
      // Without this, letting go would tap what is under the finger.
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
      ref={frame}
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

import { type PropsWithChildren, useEffect, useRef } from 'react';
import styles from './infinite_scroll_view.module.css';

interface InfiniteScrollViewProps {
  onLoadMore: () => void;
  /** Whether there is a next page, and none on its way. */
  hasMore: boolean;
  /** How near the end, in pixels, the next page is asked for. */
  threshold?: number;
}

/** A list that scrolls by itself and asks for its next page once each time the user comes near its end. */
export function InfiniteScrollView({
  onLoadMore,
  hasMore,
  threshold = 200,
  children,
}: PropsWithChildren<InfiniteScrollViewProps>) {
  const list = useRef<HTMLDivElement>(null);
  const isRequested = useRef(false);

  function isNearEnd(): boolean {
    const { scrollTop = 0, scrollHeight = 0, clientHeight = 0 } = list.current ?? {};
    const longest = scrollHeight - clientHeight;
    return longest > 0 && scrollTop >= longest - threshold;
  }

  // A page that has arrived moves the end away: from then on, the next one may be asked for.
  useEffect(() => {
    if (!hasMore || !isNearEnd()) isRequested.current = false;
  });

  function onScroll() {
    if (!isNearEnd()) isRequested.current = false;
    else if (hasMore && !isRequested.current) {
      isRequested.current = true;
      onLoadMore();
    }
  }
  return (
    <div ref={list} className={styles.list} onScroll={onScroll}>
      {children}
    </div>
  );
}

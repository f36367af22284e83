import { type PropsWithChildren, type UIEvent, useEffect, useRef } from 'react';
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
  const isRequested = useRef(false);
  useEffect(() => {
    if (!hasMore) isRequested.current = false;
  });

  function onScroll({ currentTarget: { scrollTop, scrollHeight, clientHeight } }: UIEvent) {
    const longest = scrollHeight - clientHeight;
    const isNearEnd = longest > 0 && scrollTop >= longest - threshold;
    if (!isNearEnd) isRequested.current = false;
    else if (hasMore && !isRequested.current) {
      isRequested.current = true;
      onLoadMore();
    }
  }
  return (
    <div className={styles.list} onScroll={onScroll}>
      {children}
    </div>
  );
}

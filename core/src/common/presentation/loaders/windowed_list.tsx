import { useVirtualizer } from '@tanstack/react-virtual';
import { type ReactNode, useRef } from 'react';
import styles from './windowed_list.module.css';

/** In pixels, until a row has been measured. */
const USUAL_ROW = 80;
/** Rows that are drawn beyond each end of what is seen, for those who fling the list. */
const BEYOND = 8;

interface WindowedListProps<T> {
  items: readonly T[];
  /** What tells an entry from all others. */
  idOf: (item: T) => string;
  /** Draws an entry. */
  children: (item: T) => ReactNode;
  /** Between rows, in pixels. */
  gap?: number;
  className?: string | undefined;
}

/** A long list, of which only what is in sight costs anything. It stands first in the element that scrolls. */
export function WindowedList<T>({ items, idOf, children, gap = 0, className = '' }: WindowedListProps<T>) {
  const list = useRef<HTMLUListElement>(null);
  const rows = useVirtualizer({
    count: items.length,
    getScrollElement: () => list.current?.parentElement ?? null,
    getItemKey: (index) => idOf(items[index] as T),
    estimateSize: () => USUAL_ROW,
    overscan: BEYOND,
    gap,
  });
  return (
    <ul ref={list} className={`${styles.list} ${className}`} style={{ height: rows.getTotalSize() }}>
      {rows.getVirtualItems().map(({ key, index, start }) => (
        <li key={key} ref={rows.measureElement} data-index={index} style={{ transform: `translateY(${start}px)` }}>
          {children(items[index] as T)}
        </li>
      ))}
    </ul>
  );
}

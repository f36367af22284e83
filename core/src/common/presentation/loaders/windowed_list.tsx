import { defaultRangeExtractor, useVirtualizer } from '@tanstack/react-virtual';
import { type ReactNode, useRef } from 'react';
import type { Id } from '~/platform/numbers';
import styles from './windowed_list.module.css';

/** How far beyond what is seen rows are drawn, in pixels, for those who fling the list. */
const BEYOND = 640;

interface WindowedListProps<T> {
  items: readonly T[];
  /** What tells an entry from all others. One without an identifier is known by its place. */
  idOf: (item: T) => Id | string | null;
  /** Draws an entry. */
  children: (item: T) => ReactNode;
  /** Of a row in pixels, until it has been measured. */
  usualHeight?: number;
  className?: string | undefined;
}

/** A long list, of which only what is in sight costs anything. It stands first in the element that scrolls. */
export function WindowedList<T>({ items, idOf, children, usualHeight = 80, className = '' }: WindowedListProps<T>) {
  const list = useRef<HTMLUListElement>(null);
  // What the first row measures is expected of the others.
  const height = useRef<number>(null);
  const first = useRef(0);
  const rows = useVirtualizer({
    count: items.length,
    getScrollElement: () => list.current?.parentElement ?? null,
    getItemKey: (index) => idOf(items[index] as T) ?? `at ${index}`,
    estimateSize: () => height.current ?? usualHeight,
    measureElement: (row) => {
      const measured = row.getBoundingClientRect().height;
      height.current ??= measured;
      return measured;
    },
    // What comes above the rows in sight does not push them away.
    anchorTo: first.current > 0 ? 'end' : 'start',
    overscan: Math.ceil(BEYOND / usualHeight),
    rangeExtractor: (range) => {
      const { startIndex, endIndex } = range;
      // Rows beside those in sight are for those who scroll on. A leap by more than the list's own height skips them.
      const isLeap = Math.abs(startIndex - first.current) > endIndex - startIndex;
      first.current = startIndex;
      return defaultRangeExtractor(isLeap ? { ...range, overscan: 0 } : range);
    },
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

import { defaultRangeExtractor, useVirtualizer } from '@tanstack/react-virtual';
import { type ReactNode, useRef } from 'react';
import type { Id } from '~/platform/numbers';
import styles from './windowed_list.module.css';

/** How far above and below the visible part rows are rendered, in pixels, so that quick scrolling shows no gaps. */
const BEYOND = 640;

interface WindowedListProps<T> {
  items: readonly T[];
  /** The key of an entry. With null, that is its index. */
  idOf: (item: T) => Id | string | null;
  /** Draws an entry. */
  children: (item: T) => ReactNode;
  /** Of a row in pixels, until it has been measured. */
  usualHeight?: number;
  className?: string | undefined;
}

/** A long list that renders only the rows in sight. It has to stand first in the element that scrolls. */
export function WindowedList<T>({ items, idOf, children, usualHeight = 80, className = '' }: WindowedListProps<T>) {
  const list = useRef<HTMLUListElement>(null);
  // The height of the first row, which the others are expected to have.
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
    // New entries above the rows in sight do not move those.
    anchorTo: first.current > 0 ? 'end' : 'start',
    overscan: Math.ceil(BEYOND / usualHeight),
    rangeExtractor: (range) => {
      const { startIndex, endIndex } = range;
      // A leap by more than the list's own height renders only the rows in sight, so that they come at once.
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

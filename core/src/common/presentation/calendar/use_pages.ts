import { type RefObject, useLayoutEffect, useRef, useState } from 'react';
import { flushSync } from 'react-dom';

/** Pages beside each other, of which one is shown. */
export interface Pages {
  readonly count: number;
  readonly page: number;
  /** Slides to a page; far ones come from next door. */
  goTo(page: number): void;
  /** Moves by a number of pages, from where an earlier move is still going. */
  move(by: number): void;
  readonly view: RefObject<HTMLDivElement | null>;
  readonly onScroll: () => void;
  readonly onPointerDown: () => void;
}

export function usePages(count: number, initialPage: number): Pages {
  const view = useRef<HTMLDivElement>(null);
  const target = useRef<number | null>(null);
  const [page, setPage] = useState(initialPage);

  function place(at: number, behavior: ScrollBehavior): void {
    view.current?.scrollTo({ left: at * view.current.clientWidth, behavior });
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: from then on the finger and the buttons move the pages
  useLayoutEffect(() => place(initialPage, 'instant'), []);

  function goTo(wanted: number): void {
    const next = Math.min(Math.max(wanted, 0), count - 1);
    const neighbour = next - Math.sign(next - page);
    if (Math.abs(next - page) > 1) {
      flushSync(() => setPage(neighbour));
      place(neighbour, 'instant');
    }
    target.current = next;
    place(next, 'auto');
  }

  return {
    count,
    page,
    goTo,
    move: (by) => goTo((target.current ?? page) + by),
    view,
    onScroll() {
      const { scrollLeft = 0, clientWidth = 1 } = view.current ?? {};
      const position = scrollLeft / clientWidth;
      if (Math.abs(position - (target.current ?? position)) < 0.02) target.current = null;
      setPage(Math.round(position));
    },
    onPointerDown() {
      target.current = null;
    },
  };
}

import { type RefObject, useLayoutEffect, useRef, useState } from 'react';
import { flushSync } from 'react-dom';

/** Pages beside each other, of which one is shown. */
export interface Pages {
  readonly count: number;
  readonly page: number;
  /** The page on which the movement will end. Headings and tabs show this one, not those that are passed on the way. */
  readonly chosen: number;
  /** Slides to a page. A far one slides in as if it were the next, without those between. */
  goTo(page: number): void;
  /** Moves by a number of pages, counted from the end of a move that is still under way. */
  move(by: number): void;
  readonly view: RefObject<HTMLDivElement | null>;
  readonly onScroll: () => void;
  readonly onPointerDown: () => void;
}

/** `clientWidth` is rounded: after a thousand pages that makes a whole one too many, or too few. */
function widthOf(view: Element): number {
  return view.getBoundingClientRect().width;
}

/** `onRest` is called with the page on which a movement ends, not with those that it passes. */
export function usePages(count: number, initialPage: number, onRest?: (page: number) => void): Pages {
  const view = useRef<HTMLDivElement>(null);
  const target = useRef<number | null>(null);
  const [page, setPage] = useState(initialPage);
  const [chosen, setChosen] = useState(initialPage);

  function place(at: number, behavior: ScrollBehavior): void {
    view.current?.scrollTo({ left: at * widthOf(view.current), behavior });
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: from then on the finger and the buttons move the pages
  useLayoutEffect(() => place(initialPage, 'instant'), []);

  function goTo(wanted: number): void {
    const next = Math.min(Math.max(wanted, 0), count - 1);
    if (next === (target.current ?? page)) return;
    const neighbour = next - Math.sign(next - page);
    // Two pages, as after quick taps, still slide by.
    if (Math.abs(next - page) > 2) {
      flushSync(() => setPage(neighbour));
      place(neighbour, 'instant');
    }
    target.current = next;
    setChosen(next);
    place(next, 'auto');
  }

  return {
    count,
    page,
    chosen,
    goTo,
    move: (by) => goTo((target.current ?? page) + by),
    view,
    onScroll() {
      if (view.current === null) return;
      const position = view.current.scrollLeft / widthOf(view.current);
      const nearest = Math.round(position);
      const isThere = Math.abs(position - (target.current ?? nearest)) < 0.02;
      if (isThere) target.current = null;
      setPage(nearest);
      setChosen(target.current ?? nearest);
      if (isThere) onRest?.(nearest);
    },
    onPointerDown() {
      target.current = null;
    },
  };
}

import { type RefObject, useEffect, useLayoutEffect, useRef } from 'react';

const KEPT = 'a, button, [type=button], [type=checkbox], [type=range]';

/** Leads the keyboard and screen readers into a page or a sheet, which they call by its heading. */
export function focusOn(view: HTMLElement): void {
  const heading = [...view.querySelectorAll('h1, h2')].find((one) => one.closest('[inert]') === null);
  view.setAttribute('aria-label', heading?.textContent ?? '');
  view.focus({ preventScroll: true });
}

/** Without a ring where there was none: the browser draws one for whoever has typed since, also with their fingers. */
function focusAgain({ element, hasRing }: { element: HTMLElement; hasRing: boolean }): void {
  if (!hasRing) element.style.outline = 'none';
  element.addEventListener('blur', () => element.style.removeProperty('outline'), { once: true });
  element.focus({ preventScroll: true });
}

/**
 * A page that comes takes the focus, and one to which the user returns gives it back to what they had left. Without that
 * it is lost with the page before: a screen reader says nothing, and begins anew at the top.
 */
export function usePageFocus(view: RefObject<HTMLElement | null>, isShown: boolean): void {
  const left = useRef<Parameters<typeof focusAgain>[0] | null>(null);
  useLayoutEffect(() => {
    const page = view.current;
    if (!isShown || page === null) return;
    return () => {
      const element = document.activeElement as HTMLElement;
      // A text field would bring its keyboard along.
      const isKept = page.contains(element) && element.matches(KEPT);
      left.current = isKept ? { element, hasRing: element.matches(':focus-visible') } : null;
    };
  }, [view, isShown]);
  useEffect(() => {
    const page = view.current;
    const focused = document.activeElement;
    const isLost = focused === null || focused.contains(page) || focused.closest('[inert]') !== null;
    if (!isShown || page === null || !isLost) return;
    if (left.current !== null) focusAgain(left.current);
    if (page.contains(document.activeElement)) return;
    focusOn(page);
    // The page may show something else by the time somebody comes back to its frame.
    page.addEventListener('blur', () => page.removeAttribute('aria-label'), { once: true });
  }, [view, isShown]);
}

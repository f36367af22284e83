import { type RefObject, useEffect, useLayoutEffect, useRef } from 'react';

const KEPT = 'a, button, [type=button], [type=checkbox], [type=range]';

/** Moves the focus into a page or a sheet. Screen readers announce it by its heading, or by `text` where it has none. */
export function focusOn(view: HTMLElement, text = ''): void {
  const heading = [...view.querySelectorAll('h1, h2')].find((one) => one.closest('[inert]') === null);
  view.setAttribute('aria-label', heading?.textContent || text);
  // A field in it may have taken the focus already.
  if (!view.contains(document.activeElement)) view.focus({ preventScroll: true });
}

/** Hides the focus ring where there was none before: once the user has typed, also on a phone, the browser draws it. */
function focusAgain({ element, hasRing }: { element: HTMLElement; hasRing: boolean }): void {
  if (!hasRing) element.style.outline = 'none';
  element.addEventListener('blur', () => element.style.removeProperty('outline'), { once: true });
  element.focus({ preventScroll: true });
}

/**
 * Moves the focus into a page that opens and, when the user returns to it, back to the element that had it. Without
 * this the focus is lost with the previous page: a screen reader says nothing, and starts at the top.
 */
export function usePageFocus(view: RefObject<HTMLElement | null>, isShown: boolean): void {
  const left = useRef<Parameters<typeof focusAgain>[0] | null>(null);
  useLayoutEffect(() => {
    const page = view.current;
    if (!isShown || page === null) return;
    return () => {
      const element = document.activeElement as HTMLElement;
      // Not a text field, which would open the keyboard.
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
    // The page may have another heading when its frame is focused again.
    page.addEventListener('blur', () => page.removeAttribute('aria-label'), { once: true });
  }, [view, isShown]);
}

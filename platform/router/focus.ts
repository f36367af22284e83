import { type RefObject, useEffect, useLayoutEffect, useRef } from 'react';

const KEPT = 'a, button, [type=button], [type=checkbox], [type=range]';
/** Pages, their steps, and sheets. */
const VIEWS = 'section[tabindex], [role=dialog]';
/** How much a screen reader says of a question or a list without a heading when it opens, in characters. */
const LONGEST_NAME = 300;

const isInert = (element: Element) => element.closest('[inert]') !== null;
const isDialog = (view: Element) => view.matches('[role=dialog]');

function nameOf(view: HTMLElement): string {
  const heading = [...view.querySelectorAll('h1, h2, h3')].find((one) => !isInert(one));
  if (heading?.textContent) return heading.textContent;
  // biome-ignore lint/performance/useDomNodeTextContent: keeps the entries of a list apart
  if (isDialog(view)) return view.innerText.slice(0, LONGEST_NAME);
  // A list without a heading is called by the field that searches it.
  return view.querySelector('input')?.getAttribute('aria-label') ?? '';
}

/** Moves the focus into a page or a sheet. Screen readers announce it by its heading, even if that has yet to load. */
export function focusOn(view: HTMLElement): void {
  // An inert view cannot take the focus. It gets it when it comes into sight.
  if (isInert(view)) return;
  // Screen readers say nothing of a view that has the focus already.
  if (document.activeElement === view) view.blur();
  const name = nameOf(view);
  view.setAttribute('aria-label', name);
  // A field in it may have taken the focus already.
  if (view.contains(document.activeElement)) return;
  view.focus({ preventScroll: true });
  // A page may have another heading when its frame is focused again.
  if (!isDialog(view)) view.addEventListener('blur', () => view.removeAttribute('aria-label'), { once: true });
  if (name !== '') return;
  const loading = new MutationObserver(() => {
    const isLeft = document.activeElement !== view;
    if (!isLeft && nameOf(view) === '') return;
    loading.disconnect();
    if (!isLeft) focusOn(view);
  });
  loading.observe(view, { childList: true, characterData: true, subtree: true });
}

/** The page, the step or the sheet in an element that the user sees. */
function viewInSight(around: ParentNode): HTMLElement | undefined {
  return [...around.querySelectorAll<HTMLElement>(VIEWS)].findLast((one) => !isInert(one));
}

/** Moves the focus to the page or the sheet that the user sees, unless something there has it. */
export function findFocus(): void {
  const focused = document.activeElement;
  if (focused !== null && focused !== document.body && !isInert(focused)) return;
  const view = viewInSight(document);
  if (view !== undefined) focusOn(view);
}

/** Remembers the focused element. Call the returned function to give the focus back to it. */
export function keepFocus(): () => void {
  const element = document.activeElement;
  // Not a text field, which would open the keyboard.
  if (!(element instanceof HTMLElement && element.matches(KEPT))) return () => {};
  const hasRing = element.matches(':focus-visible');
  return () => {
    // Hides the focus ring where there was none: once the user has typed, also on a phone, the browser draws it.
    if (!hasRing) element.style.outline = 'none';
    element.addEventListener('blur', () => element.style.removeProperty('outline'), { once: true });
    element.focus({ preventScroll: true });
  };
}

/**
 * Moves the focus into a page that opens and, when the user returns to it, back to the element that had it. Without
 * this the focus is lost with the previous page: a screen reader says nothing, and starts at the top.
 */
export function usePageFocus(view: RefObject<HTMLElement | null>, isShown: boolean): void {
  const giveBack = useRef<(() => void) | null>(null);
  useLayoutEffect(() => {
    const page = view.current;
    if (!isShown || page === null) return;
    return () => {
      giveBack.current = page.contains(document.activeElement) ? keepFocus() : null;
    };
  }, [view, isShown]);
  useEffect(() => {
    const page = view.current;
    const focused = document.activeElement;
    const isLost = focused === null || focused.contains(page) || isInert(focused);
    if (!isShown || page === null || !isLost) return;
    giveBack.current?.();
    // A sheet may have stayed open over the page, such as under the PIN lock.
    if (!page.contains(document.activeElement)) focusOn(viewInSight(page) ?? page);
  }, [view, isShown]);
}

/** Finds a new place for the focus when the focused element disappears, such as "Refresh" once the data have loaded. */
export function useLostFocus(): void {
  useEffect(() => {
    // Waits a moment, since the new content may take the focus itself.
    const moveOn = ({ target }: FocusEvent) => setTimeout(() => (target as Element).isConnected || findFocus());
    addEventListener('focusout', moveOn);
    return () => removeEventListener('focusout', moveOn);
  }, []);
}

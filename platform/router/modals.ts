import type { ReactNode } from 'react';
import { keepFocus } from './focus';
import { GlobalNavigator } from './global_navigator';
import type { Page } from './page';
import { StackRouter } from './routers';

/** A sheet or a dialog that stands over a page and the pages inside it. */
export interface Modal {
  readonly key: number;
  /** False from its closing until it has gone out of sight. */
  readonly isOpen: boolean;
  readonly draw: (isOpen: boolean) => ReactNode;
  /** Gives the focus back to what had it before. */
  readonly returnFocus: () => void;
}

export type Close<T> = (result?: T) => void;

export interface ModalOptions {
  /** Whether the user can close it without an answer. */
  isDismissible?: boolean;
  /** Whether it belongs to a page that stays on top, such as the PIN lock. All others wait below that. */
  isOnTop?: boolean;
}

/** How long a closed modal stays for its animation, in milliseconds. */
const LEAVING = 300;

let modalsMade = 0;

/** The innermost page that has the whole screen: pages in tabs leave room for the tab bar. */
function pageToCover(isOnTop: boolean): Page {
  const pages = GlobalNavigator.router?.pages ?? [];
  let page = pages.findLast(({ entry }) => isOnTop || !entry.staysOnTop) ?? pages.at(-1);
  while (page?.inner instanceof StackRouter && page.inner.top) page = page.inner.top;
  if (page === undefined) throw new Error('There is no page to stand over');
  return page;
}

/**
 * Shows something over the page that the user sees. It stays with that page: a page pushed later covers both, and
 * leaving the page closes it. Answers with what `close` is given. A tap beside it, and the like, calls `dismiss`, which
 * does what the back button does: nothing while `useStay` keeps the user there.
 */
export function showModal<T>(
  draw: (isOpen: boolean, close: Close<T>, dismiss: () => unknown) => ReactNode,
  { isDismissible = true, isOnTop = false }: ModalOptions = {},
): Promise<T | undefined> {
  const page = pageToCover(isOnTop);
  const { modals, backHandlers, router } = page;
  const key = ++modalsMade;
  return new Promise((resolve) => {
    const close: Close<T> = (result) => {
      if (!backHandlers.includes(back)) return;
      router.blockTaps();
      tabChanges?.unsubscribe();
      backHandlers.splice(backHandlers.indexOf(back), 1);
      modals.next(modals.value.map((modal) => (modal.key === key ? { ...modal, isOpen: false } : modal)));
      setTimeout(() => modals.next(modals.value.filter((modal) => modal.key !== key)), LEAVING);
      resolve(result);
    };
    const back = () => {
      if (isDismissible) close();
    };
    router.blockTaps();
    backHandlers.push(back);
    // Closes when a tapped notification shows another tab, to which the modal does not belong.
    const tabChanges = page.inner?.changes.subscribe(back);
    const returnFocus = keepFocus();
    const dismiss = () => backHandlers.includes(back) && backHandlers.at(-1)?.();
    modals.next([...modals.value, { key, isOpen: true, draw: (isOpen) => draw(isOpen, close, dismiss), returnFocus }]);
    void page.popped.then(() => close());
  });
}

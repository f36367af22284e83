import { useEffect, useRef } from 'react';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { loadAtNextChance } from '~/platform/lifecycle';
import { useIsShown } from '~/platform/router/router_view';
import type { Cubit } from '~/platform/state_holder';
import { useReaction } from '~/platform/use_holder';

/**
 * Shows a banner that says why something could not load. Out of sight nothing is said, but all pages load anew when the
 * app is back.
 */
export function showLoadError(message: string): void {
  if (document.hidden) loadAtNextChance();
  else showOverlayError(message);
}

/**
 * The same for a page. Under another one the banner waits: it would cover that page's buttons, and disappear with it
 * unread.
 */
export function usePageError<S extends { readonly message: string }>(holder: Cubit<S>): void {
  const isShown = useIsShown();
  const isUnread = useRef(false);
  useReaction(
    holder,
    ({ message }) => message,
    (message) => {
      if (isShown || document.hidden) showLoadError(message);
      else isUnread.current = true;
    },
  );
  useEffect(() => {
    if (!isShown || !isUnread.current) return;
    isUnread.current = false;
    const { message } = holder.state;
    if (message !== '') showOverlayError(message);
  }, [holder, isShown]);
}

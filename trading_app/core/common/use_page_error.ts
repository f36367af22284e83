import { useEffect, useRef } from 'react';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { loadAtNextChance } from '~/platform/lifecycle';
import { useIsShown } from '~/platform/router/router_view';
import type { Cubit } from '~/platform/state_holder';
import { useReaction } from '~/platform/use_holder';

/**
 * Shows a banner that says why a page could not load. Under another page it waits: the banner would cover that page's
 * buttons, and disappear with it unread. Out of sight nothing is said, but all pages load anew when the app is back.
 */
export function usePageError<S extends { readonly message: string }>(holder: Cubit<S>): void {
  const isShown = useIsShown();
  const isUnread = useRef(false);
  useReaction(
    holder,
    ({ message }) => message,
    (message) => {
      if (document.hidden) {
        loadAtNextChance();
        return;
      }
      isUnread.current = !isShown;
      if (isShown) showOverlayError(message);
    },
  );
  useEffect(() => {
    if (!isShown || !isUnread.current) return;
    isUnread.current = false;
    const { message } = holder.state;
    if (message !== '') showOverlayError(message);
  }, [holder, isShown]);
}

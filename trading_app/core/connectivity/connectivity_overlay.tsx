import { type PropsWithChildren, useLayoutEffect } from 'react';
import { sl } from '~/platform/locator';
import { GlobalNavigator } from '~/platform/router/global_navigator';
import { useCover } from '~/platform/router/router_view';
import { useStateOf } from '~/platform/use_holder';
import { NoInternetConnectionView } from '~/trading_app/core/widgets/status_views';
import { ConnectivityCubit } from './connectivity_cubit';
import styles from './connectivity_overlay.module.css';

/** Covers the pages, which stay as they are, while the phone has no network. */
export function ConnectivityOverlay({ children }: PropsWithChildren) {
  const connectivity = sl(ConnectivityCubit);
  const isOffline = useStateOf(connectivity) === 'noInternet';
  useCover(isOffline);
  // The second tap of a double tap on "Refresh" would hit the page beneath.
  useLayoutEffect(() => {
    if (isOffline) return () => GlobalNavigator.router?.blockTaps();
  }, [isOffline]);
  return (
    <>
      <div className={styles.pages}>{children}</div>
      {/* Drawn from the start: once offline, a browser can't load its picture. */}
      <div className={styles.overlay} hidden={!isOffline}>
        <NoInternetConnectionView onRefresh={() => void connectivity.checkNow()} />
      </div>
    </>
  );
}

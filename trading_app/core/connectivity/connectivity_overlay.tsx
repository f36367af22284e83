import { sl } from '~/platform/locator';
import { useStateOf } from '~/platform/use_holder';
import { NoInternetConnectionView } from '~/trading_app/modules/common/presentation/status_views';
import { ConnectivityCubit } from './connectivity_cubit';
import styles from './connectivity_overlay.module.css';

/** Covers the pages, which stay as they are, while the phone has no network. */
export function ConnectivityOverlay() {
  const connectivity = sl(ConnectivityCubit);
  if (useStateOf(connectivity) !== 'noInternet') return null;
  return (
    <div className={styles.overlay}>
      <NoInternetConnectionView onRefresh={() => void connectivity.checkNow()} />
    </div>
  );
}

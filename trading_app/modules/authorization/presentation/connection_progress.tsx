import { useMessages } from '~/core/generated/l10n';
import { ConnectionLoadingAnimation } from '~/core/src/common/presentation/loaders/connection_loading_animation';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { sl } from '~/platform/locator';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { ProfileCubit } from '~/trading_app/modules/profile/presentation/profile/profile_cubit';
import { ConnectedStrategiesBloc } from '~/trading_app/modules/strategy/presentation/connected_strategies/connected_strategies_bloc';
import styles from './connection_progress.module.css';

/** What the app shows of the client has changed with a new connection. */
export function reloadClient(): void {
  void sl(BriefcaseBloc).getAccounts();
  void sl(ProfileCubit).getMe();
  void sl(ConnectedStrategiesBloc).get();
}

interface ConnectionProgressProps {
  isSuccess: boolean;
  onSuccess: () => void;
  /** Follows the message that the connection failed. */
  onTimeout: () => void;
}

/** Fills the page while the client's accounts are being connected. */
export function ConnectionProgress({ isSuccess, onSuccess, onTimeout }: ConnectionProgressProps) {
  const { connectionFailed } = useMessages();
  return (
    <div className={styles.page}>
      <ConnectionLoadingAnimation
        isSuccess={isSuccess}
        onSuccess={onSuccess}
        onTimeout={() => {
          showOverlayError(connectionFailed);
          onTimeout();
        }}
      />
    </div>
  );
}

import { useMessages } from '~/core/generated/l10n';
import { ConnectionLoadingAnimation } from '~/core/src/common/presentation/loaders/connection_loading_animation';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import styles from './connection_progress.module.css';

interface ConnectionProgressProps {
  isSuccess: boolean;
  onSuccess: () => void;
  /** Called after the message that the connection failed. */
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

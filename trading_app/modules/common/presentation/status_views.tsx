import type { ReactNode } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppIconButton } from '~/core/src/common/presentation/buttons/app_icon_button';
import styles from './status_views.module.css';

interface StatusViewProps {
  picture: string;
  title: string;
  text?: string;
  onRefresh: () => void;
  onBack?: (() => void) | undefined;
}

/** Takes the place of a screen whose data cannot be shown. */
function StatusView({ picture, title, text, onRefresh, onBack }: StatusViewProps): ReactNode {
  const messages = useMessages();
  return (
    <main className={styles.view}>
      {onBack && (
        <div className={styles.back}>
          <AppIconButton.back onPressed={onBack} />
        </div>
      )}
      <div className={styles.content}>
        <Picture path={`assets/illustrations/${picture}.svg`} width="calc(124 * var(--w))" />
        <h1 className={styles.title}>{title}</h1>
        {text && <p className={styles.text}>{text}</p>}
      </div>
      <AppButton text={messages.refresh} onPressed={onRefresh} />
    </main>
  );
}

type Actions = Pick<StatusViewProps, 'onRefresh' | 'onBack'>;

export function DataLoadErrorView(actions: Actions) {
  const { somethingWentWrong, dataLoadingErrorPressRefresh } = useMessages();
  return <StatusView picture="fail" title={somethingWentWrong} text={dataLoadingErrorPressRefresh} {...actions} />;
}

export function NoInternetConnectionView(actions: Actions) {
  return <StatusView picture="wifi" title={useMessages().noInternetConnection} {...actions} />;
}

export function UnderMaintenanceView({ onRefresh }: Pick<Actions, 'onRefresh'>) {
  const { appUnderMaintenance, itWillBeAvailableSoonPressRefreshToCheck: text } = useMessages();
  return <StatusView picture="settings" title={appUnderMaintenance} text={text} onRefresh={onRefresh} />;
}

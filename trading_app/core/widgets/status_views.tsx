import { useEffect, useEffectEvent } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppIconButton } from '~/core/src/common/presentation/buttons/app_icon_button';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import { GlobalNavigator } from '~/platform/router/global_navigator';
import { useIsShown } from '~/platform/router/router_view';
import { ListLoader } from '~/trading_app/core/common/list_message';
import { IllustratedMessage } from './illustrated_message';
import styles from './status_views.module.css';

/** Blocks taps when the view disappears: the second tap of a double tap would hit the page that replaces it. */
function useMoveAtEnd(): void {
  const isShown = useIsShown();
  const end = useEffectEvent(() => {
    if (isShown) GlobalNavigator.router?.blockTaps();
  });
  useEffect(() => () => end(), []);
}

interface StatusViewProps {
  picture: string;
  title: string;
  text?: string;
  onRefresh: () => void;
  onBack?: (() => void) | undefined;
}

/** Takes the place of a screen whose data cannot be shown. */
function StatusView({ picture, title, text, onRefresh, onBack }: StatusViewProps) {
  const messages = useMessages();
  useMoveAtEnd();
  return (
    <div className={styles.view} role="alert">
      {onBack && (
        <div className={styles.back}>
          <AppIconButton.back onPressed={onBack} />
        </div>
      )}
      <IllustratedMessage picture={picture} pictureSize="calc(124 * var(--w))" title={title} text={text} />
      <AppButton text={messages.refresh} onPressed={onRefresh} />
    </div>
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

/** Takes the place of a page while its data is on the way. */
export function LoadingPage({ title }: { title: string }) {
  useMoveAtEnd();
  return (
    <AppScaffold appBar={<DefaultAppBar title={title} />} isDocked={false}>
      <ListLoader />
    </AppScaffold>
  );
}

/** The same for a screen without a title. */
export function LoadingView() {
  useMoveAtEnd();
  return (
    <div className={styles.loading} aria-busy>
      <AppLoader />
    </div>
  );
}

import type { PropsWithChildren } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { BlurAppBar } from '~/core/src/common/presentation/app_bars/blur_app_bar';
import { AppIconButton } from '~/core/src/common/presentation/buttons/app_icon_button';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { RefreshIndicator } from '~/core/src/common/presentation/layout/refresh_indicator';
import { sl } from '~/platform/locator';
import { useHolder, useStateOf } from '~/platform/use_holder';
import { useLongReturn } from '~/platform/use_long_return';
import { usePageError } from '~/trading_app/core/common/use_page_error';
import { DataLoadErrorView, LoadingView } from '~/trading_app/core/widgets/status_views';
import { useTabScroll } from '~/trading_app/modules/common/presentation/nav_bar/tab_scroll';
import { InactiveAccountView } from '~/trading_app/modules/home/presentation/account_onboarding/inactive_account_view';
import { BriefcaseBloc } from './briefcase_bloc';
import styles from './home_frame.module.css';
import { OptionsMixin } from './options_mixin';
import { WebsocketHomeMixin } from './websocket_home_mixin';
import { NotificationIconView } from './widgets/notification_icon_view';

/** Shows its `children` to clients with accounts, and keeps them current by the home stream. */
export function HomeTab({ children }: PropsWithChildren) {
  useHolder(() => new WebsocketHomeMixin());
  const briefcase = sl(BriefcaseBloc);
  const status = useStateOf(briefcase, (state) => state.status);
  usePageError(briefcase);
  useLongReturn(() => briefcase.getAccounts());
  if (status === 'accounts') return children;
  if (status === 'inactive') return <InactiveAccountView />;
  if (status === 'error') return <DataLoadErrorView onRefresh={() => void briefcase.getAccounts()} />;
  return <LoadingView />;
}

interface HomeFrameProps {
  title: string;
  onRefresh: () => void;
}

export function HomeFrame({ title, onRefresh, children }: PropsWithChildren<HomeFrameProps>) {
  const { settings } = useMessages();
  const scroll = useTabScroll('home');
  const actions = (
    <>
      <NotificationIconView />
      <AppIconButton
        icon="assets/icons/more_vert.svg"
        label={settings}
        onPressed={() => void OptionsMixin.showOptions()}
      />
    </>
  );
  return (
    <AppScaffold appBar={<BlurAppBar title={title} actions={actions} />} extendBodyBehindAppBar isDocked={false}>
      <RefreshIndicator onRefresh={onRefresh}>
        <div ref={scroll} className={styles.content}>
          {children}
        </div>
      </RefreshIndicator>
    </AppScaffold>
  );
}

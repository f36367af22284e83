import { useMessages } from '~/core/generated/l10n';
import { BlurAppBar } from '~/core/src/common/presentation/app_bars/blur_app_bar';
import { AppIconButton } from '~/core/src/common/presentation/buttons/app_icon_button';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { RefreshIndicator } from '~/core/src/common/presentation/layout/refresh_indicator';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { sl } from '~/platform/locator';
import { Provide, useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { useTabScroll } from '~/trading_app/modules/common/presentation/nav_bar/tab_scroll';
import { DataLoadErrorView, LoadingView } from '~/trading_app/modules/common/presentation/status_views';
import { InactiveAccountView } from '~/trading_app/modules/home/presentation/account_onboarding/inactive_account_view';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { OptionsMixin } from '~/trading_app/modules/home/presentation/home/options_mixin';
import { WebsocketHomeMixin } from '~/trading_app/modules/home/presentation/home/websocket_home_mixin';
import { NotificationIconView } from '~/trading_app/modules/home/presentation/home/widgets/notification_icon_view';
import { useLocaleChange } from '~/trading_app/modules/profile/presentation/settings/use_locale_change';
import { VelkorHomeCubit } from '~/trading_app/quenna_invest/modules/home/cubit/velkor_home_cubit';
import { AccountsSection } from './accounts/accounts_section';
import { HomeSections } from './home_sections';
import styles from './velkor_home_screen.module.css';

/** The client's money at a glance, live. */
export function VelkorHomeScreen() {
  useHolder(() => new WebsocketHomeMixin());
  const briefcase = sl(BriefcaseBloc);
  const status = useStateOf(briefcase, (state) => state.status);
  useReaction(briefcase, ({ message }) => message, showOverlayError);
  if (status === 'accounts') return <HomePage />;
  if (status === 'inactive') return <InactiveAccountView />;
  if (status === 'error') return <DataLoadErrorView onRefresh={() => void briefcase.getAccounts()} />;
  return <LoadingView />;
}

function HomePage() {
  const { velkorHomeTitle, settings } = useMessages();
  const home = useHolder(() => new VelkorHomeCubit());
  const scroll = useTabScroll('home');
  useLocaleChange(() => void home.get());
  useReaction(home, ({ message }) => message, showOverlayError);

  function refresh() {
    void sl(BriefcaseBloc).getAccounts();
    void home.get();
  }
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
    <Provide holders={[home]}>
      <AppScaffold
        appBar={<BlurAppBar title={velkorHomeTitle} actions={actions} />}
        extendBodyBehindAppBar
        isDocked={false}
      >
        <RefreshIndicator onRefresh={refresh}>
          <div ref={scroll} className={styles.content}>
            <AccountsSection />
            <HomeSections />
          </div>
        </RefreshIndicator>
      </AppScaffold>
    </Provide>
  );
}

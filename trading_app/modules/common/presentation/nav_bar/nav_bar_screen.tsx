import { useEffect, useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { haptics } from '~/platform/haptics';
import { sl } from '~/platform/locator';
import { preload } from '~/platform/router/preload';
import { Outlet, useTabs } from '~/platform/router/router_view';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { useLongReturn } from '~/platform/use_long_return';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { DataLoadErrorView, LoadingView, UnderMaintenanceView } from '~/trading_app/core/widgets/status_views';
import { reloadClient } from '~/trading_app/modules/authorization/presentation/reload_client';
import { ResultScreen } from '~/trading_app/modules/common/presentation/result_screen';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { LifeCycleMixin } from '~/trading_app/modules/home/presentation/home/life_cycle_mixin';
import { ProfileCubit } from '~/trading_app/modules/profile/presentation/profile/profile_cubit';
import { SettingsBloc } from '~/trading_app/modules/profile/presentation/settings/settings_bloc';
import { useLocaleChange } from '~/trading_app/modules/profile/presentation/settings/use_locale_change';
import { AdvicesCubit } from '~/trading_app/modules/strategy/presentation/advices/advices_cubit';
import { ConnectedStrategiesBloc } from '~/trading_app/modules/strategy/presentation/connected_strategies/connected_strategies_bloc';
import { FirebaseMessagingService } from '~/trading_app/navigation/push/firebase_messaging_service';
import {
  ProfileRoute,
  SupportRoute,
  VelkorAssetDetailsRoute,
  VelkorMarketMainRoute,
  VelkorStrategiesRoute,
} from '~/trading_app/navigation/routes';
import { BottomBar } from './bottom_bar';
import { NavBarBloc, navPages } from './nav_bar_bloc';
import styles from './nav_bar_screen.module.css';
import { scrollTabToTop } from './tab_scroll';
import { showUrgentMessage } from './urgent_message_dialog';

/** The tabs, or the reason why they cannot be used now. */
export function NavBarScreen() {
  const messages = useMessages();
  const bloc = sl(NavBarBloc);
  // Here and not in `Tabs`: the PIN is asked for also while a page such as "blocked" stands in their place.
  useHolder(() => new LifeCycleMixin());
  const tabs = useTabs();
  useLocaleChange(() => void sl(ConnectedStrategiesBloc).get());
  const builder = useStateOf(bloc, (state) => state.builder);
  const [isChecked, setChecked] = useState(false);

  useEffect(() => {
    void bloc.checkBlockages();
    void bloc.checkUrgentMessage();
    void sl(AdvicesCubit).get();
    void sl(SettingsBloc).tellBroker({ isStart: true });
    setChecked(true);
  }, [bloc]);

  useReaction(bloc, ({ listener }) => listener !== 'loaded' && listener, showUrgentMessage);
  useReaction(bloc, ({ scrollToTopPage }) => scrollToTopPage !== 'none' && scrollToTopPage, scrollTabToTop);
  useReaction(
    bloc,
    ({ changePage }) => changePage !== 'none' && changePage,
    (page) => tabs.setActiveIndex(navPages.indexOf(page)),
  );

  function refresh() {
    // Maintenance may have begun. The bloc hears of it, and does not wait for it.
    void sl(AppRemoteConfig).refresh();
    reloadClient();
    void sl(AdvicesCubit).get();
    void bloc.checkBlockages();
  }

  useLongReturn(() => builder !== 'success' && refresh());

  // The first drawing comes before the check has begun, and the tabs would flash up.
  if (!isChecked || builder === 'checkingBlockages') return <LoadingView />;
  if (builder === 'error') return <DataLoadErrorView onRefresh={refresh} />;
  if (builder === 'disabled') return <UnderMaintenanceView onRefresh={refresh} />;
  if (builder === 'blocked') {
    return (
      <ResultScreen
        canPop={false}
        status="alert"
        title={messages.serviceSuspended}
        subtitle={messages.serviceSuspendedSubtitle(sl(AppRemoteConfig).getContactNumber)}
        defaultButtonTitle={messages.refresh}
        onDefaultButtonPressed={refresh}
      />
    );
  }
  return <Tabs />;
}

function Tabs() {
  const tabs = useTabs();

  useEffect(() => {
    const messaging = sl(FirebaseMessagingService);
    messaging.areTabsShown = true;
    messaging.fetchMsg();
    preload(VelkorStrategiesRoute, VelkorMarketMainRoute, VelkorAssetDetailsRoute, SupportRoute, ProfileRoute);
    return () => {
      messaging.areTabsShown = false;
    };
  }, []);

  async function open(index: number) {
    haptics.light();
    const page = navPages[index];
    // Without an account there is nothing to trade on.
    if (page === 'market' && sl(BriefcaseBloc).state.status === 'inactive') {
      await tabs.setActiveIndex(0);
      return;
    }
    if (page === 'strategy') void sl(ConnectedStrategiesBloc).get();
    // The client is loaded with the PIN, and that may have failed long before.
    if (page === 'profile') sl(ProfileCubit).retry();
    await tabs.setActiveIndex(index);
    sl(NavBarBloc).changeIndex(index);
  }

  return (
    <div className={styles.shell}>
      <div className={styles.tabs}>
        <Outlet />
      </div>
      <BottomBar activeIndex={tabs.activeIndex} onTapped={(index) => void open(index)} />
    </div>
  );
}

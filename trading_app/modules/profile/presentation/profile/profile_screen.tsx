import { useMessages } from '~/core/generated/l10n';
import { launch } from '~/core/src/common/config/launch';
import { BlurAppBar } from '~/core/src/common/presentation/app_bars/blur_app_bar';
import { AppIconButton } from '~/core/src/common/presentation/buttons/app_icon_button';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { RefreshIndicator } from '~/core/src/common/presentation/layout/refresh_indicator';
import { SectionCaption } from '~/core/src/common/presentation/layout/section_caption';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { sl } from '~/platform/locator';
import { openOutside } from '~/platform/open_outside';
import { useBack, useRouter } from '~/platform/router/router_view';
import { useStateOf } from '~/platform/use_holder';
import { useLongReturn } from '~/platform/use_long_return';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { withLoadingOverlay } from '~/trading_app/core/widgets/loading_overlay';
import { DataLoadErrorView } from '~/trading_app/core/widgets/status_views';
import { confirmLogout } from '~/trading_app/modules/authorization/presentation/confirm_logout';
import { NavBarBloc } from '~/trading_app/modules/common/presentation/nav_bar/nav_bar_bloc';
import { useTabScroll } from '~/trading_app/modules/common/presentation/nav_bar/tab_scroll';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { useLocaleChange } from '~/trading_app/modules/profile/presentation/settings/use_locale_change';
import {
  AgreementRoute,
  ContactsRoute,
  LaunchAppRoute,
  QuennaInvestReportsRoute,
  VelkorInvestProfileWrapperRoute,
} from '~/trading_app/navigation/routes';
import { MenuRow } from './menu_row';
import { ProfileCubit } from './profile_cubit';
import styles from './profile_screen.module.css';
import { SettingsSection } from './settings_section';

/** The tab with the client's agreements, investor profile, reports and settings. */
export function ProfileScreen() {
  const { logout } = useMessages();
  const router = useRouter();
  const cubit = sl(ProfileCubit);
  const { user, status } = useStateOf(cubit);
  useLocaleChange(() => void cubit.getMe());
  useLongReturn(() => cubit.retry());
  useBack(() => sl(NavBarBloc).changeIndex(0, true));

  async function leave() {
    if (!(await confirmLogout())) return;
    await launch(withLoadingOverlay(cubit.logout()), {
      resultData: () => void router.replaceAll([LaunchAppRoute()]),
      errorData: showOverlayError,
    });
  }
  const actions = (
    <AppIconButton id="logout" icon="assets/icons/logout.svg" label={logout} onPressed={() => void leave()} />
  );
  return (
    <AppScaffold
      appBar={<BlurAppBar title={user.firstName ?? ''} actions={actions} />}
      extendBodyBehindAppBar
      isDocked={false}
    >
      {status === 'error' && user.userId === null ? (
        <DataLoadErrorView onRefresh={() => void cubit.getMe()} />
      ) : (
        <Menu />
      )}
    </AppScaffold>
  );
}

function Menu() {
  const messages = useMessages();
  const router = useRouter();
  const cubit = sl(ProfileCubit);
  const { userId, isQualified, riskProfileName } = useStateOf(cubit, ({ user }) => user);
  /** A blank keeps the row's height until the client is loaded. */
  const known = (text: string | null) => (userId === null ? '\u00a0' : text);
  const hasAccounts = useStateOf(sl(BriefcaseBloc), (state) => state.status !== 'inactive');
  const scroll = useTabScroll('profile');

  function openDisclosure() {
    const { getInformationDisclosure: address } = sl(AppRemoteConfig);
    if (address !== '') void openOutside(address);
  }
  return (
    <RefreshIndicator onRefresh={() => cubit.getMe()}>
      <div ref={scroll} className={styles.menu}>
        <section>
          <SectionCaption text={messages.profile} />
          <MenuRow
            id="agreements"
            icon="velkor_invest/contracts"
            title={messages.agreements}
            onPressed={hasAccounts && (() => void router.push(AgreementRoute()))}
          />
          <MenuRow
            id="investor_status"
            icon="velkor_invest/investStatus"
            title={messages.investorStatus}
            subtitle={known(isQualified ? messages.qualified : messages.nonQualified)}
          />
          <MenuRow
            id="invest_profile"
            icon="velkor_invest/investBriefcase"
            title={messages.investmentProfile}
            subtitle={known(riskProfileName)}
            onPressed={hasAccounts && (() => void router.push(VelkorInvestProfileWrapperRoute()))}
          />
          <MenuRow
            id="reports"
            icon="velkor_invest/reports"
            title={messages.reports}
            subtitle={messages.iRRAndTransactionsReports}
            onPressed={hasAccounts && (() => void router.push(QuennaInvestReportsRoute()))}
          />
        </section>
        <section>
          <SectionCaption text={messages.additional} />
          <MenuRow icon="info" title={messages.informationDisclosure} onPressed={openDisclosure} />
          <MenuRow
            icon="velkor_invest/contactInformation"
            title={messages.contactInformation}
            onPressed={() => void router.push(ContactsRoute())}
          />
        </section>
        <SettingsSection />
      </div>
    </RefreshIndicator>
  );
}

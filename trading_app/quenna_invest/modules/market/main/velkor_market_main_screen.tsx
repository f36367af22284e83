import { useMessages } from '~/core/generated/l10n';
import { SecurityType } from '~/core/src/common/data/enums/security_type';
import { BlurAppBar } from '~/core/src/common/presentation/app_bars/blur_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppIconButton } from '~/core/src/common/presentation/buttons/app_icon_button';
import { AppTextField } from '~/core/src/common/presentation/fields/app_text_field';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { RefreshIndicator } from '~/core/src/common/presentation/layout/refresh_indicator';
import { useRouter } from '~/platform/router/router_view';
import { useHolder } from '~/platform/use_holder';
import { useLongReturn } from '~/platform/use_long_return';
import { SearchIcon } from '~/trading_app/core/widgets/search_icon';
import { useTabScroll } from '~/trading_app/modules/common/presentation/nav_bar/tab_scroll';
import { useLocaleChange } from '~/trading_app/modules/profile/presentation/settings/use_locale_change';
import { VelkorAssetsListRoute, VelkorFavoritesRoute } from '~/trading_app/navigation/routes';
import { ForecastsSection } from './forecasts_section';
import { InvestIdeasSection } from './invest_ideas_section';
import { LeadersSection } from './leaders_section';
import { VelkorMarketMainCubit } from './velkor_market_main_cubit';
import styles from './velkor_market_main_screen.module.css';

/** The market's tab: the ways to all instruments, today's leaders, forecasts and investment ideas. */
export function VelkorMarketMainScreen() {
  const messages = useMessages();
  const router = useRouter();
  const cubit = useHolder(() => new VelkorMarketMainCubit());
  const scroll = useTabScroll('market');
  useLocaleChange(() => void cubit.refresh());
  useLongReturn(() => cubit.refresh());

  const openList = (type?: SecurityType) => void router.push(VelkorAssetsListRoute(type && { type }));
  const favorites = (
    <AppIconButton
      icon="assets/icons/star_outlined.svg"
      label={messages.velkorFavoritesTitle}
      onPressed={() => void router.push(VelkorFavoritesRoute())}
    />
  );
  return (
    <AppScaffold
      appBar={<BlurAppBar title={messages.markets} actions={favorites} />}
      extendBodyBehindAppBar
      isDocked={false}
    >
      <RefreshIndicator onRefresh={() => cubit.refresh()}>
        <div ref={scroll} className={styles.content}>
          <div className={styles.inset}>
            <AppTextField value="" hintText={messages.search} prefixIcon={<SearchIcon />} onTap={() => openList()} />
          </div>
          <section className={styles.inset}>
            <h2 className={styles.title}>{messages.velkorAssetsCatalogTitle}</h2>
            <div className={styles.catalog}>
              <AppButton text={messages.stocks} look="tonal" onPressed={() => openList(SecurityType.stock)} />
              <AppButton text={messages.etf} look="tonal" onPressed={() => openList(SecurityType.etf)} />
            </div>
          </section>
          <LeadersSection cubit={cubit} />
          <ForecastsSection />
          <InvestIdeasSection cubit={cubit} />
        </div>
      </RefreshIndicator>
    </AppScaffold>
  );
}

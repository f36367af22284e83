import { useMessages } from '~/core/generated/l10n';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import { useHolder, useStateOf } from '~/platform/use_holder';
import { useLongReturn } from '~/platform/use_long_return';
import type { BuildPickModel } from '~/trading_app/quenna_invest/modules/market/forecasts/data/models/kestor_models';
import { PickLogo } from '~/trading_app/quenna_invest/modules/market/forecasts/presentation/pick_logo';
import { ForecastResearchBodyView } from './forecast_research_body_view';
import { ForecastResearchCubit } from './forecast_research_cubit';
import { ForecastResearchHelpers as helpers } from './forecast_research_helpers';
import styles from './forecast_research_screen.module.css';
import { MetaChips } from './meta_chips';
import research from './research.module.css';

/** What is known of a share in the client's portfolio. */
export function ForecastResearchScreen({ pick }: { pick: BuildPickModel }) {
  const messages = useMessages();
  const cubit = useHolder(() => new ForecastResearchCubit(pick.symbol));
  const { research: found, isLoading, error } = useStateOf(cubit);
  useLongReturn(() => cubit.loadResearch());
  const { overview = null, profile = null } = found ?? {};
  const { price = null, changeAbs = null, changePct = null, logo } = overview ?? {};
  return (
    <AppScaffold appBar={<DefaultAppBar title={messages.velkorForecastsSectionTitle} />} isDocked={false}>
      <div className={styles.page}>
        <header className={styles.header}>
          <PickLogo pick={pick} logo={logo} size="52px" />
          <h2 className={styles.name}>{overview?.name ?? pick.name}</h2>
        </header>
        <MetaChips
          ticker={pick.symbol}
          overview={overview}
          sector={profile?.industry ?? null}
          exchange={profile?.exchange ?? null}
        />
        {found !== null && (
          <div className={styles.body}>
            <ForecastResearchBodyView
              research={found}
              ticker={pick.symbol}
              facts={pick.facts}
              priceText={
                price === null ? null : helpers.formatPrice(price, overview?.currency ?? profile?.currency ?? null)
              }
              changeText={
                changeAbs === null && changePct === null ? null : helpers.formatDailyChange(changeAbs, changePct)
              }
              isChangeNegative={(changePct ?? changeAbs ?? 0) < 0}
            />
          </div>
        )}
        {error && !isLoading && (
          <div className={research.card}>
            <p role="alert">{messages.velkorForecastsResearchLoadError}</p>
            <AppButton text={messages.velkorForecastsRetry} onPressed={() => void cubit.loadResearch()} />
          </div>
        )}
        {isLoading && (
          <div className={styles.loading}>
            <AppLoader />
          </div>
        )}
      </div>
    </AppScaffold>
  );
}

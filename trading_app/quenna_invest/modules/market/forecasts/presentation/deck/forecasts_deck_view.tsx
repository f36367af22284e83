import { useMessages } from '~/core/generated/l10n';
import { AppChipRow } from '~/core/src/common/presentation/buttons/app_chip_row';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { LoadingView } from '~/trading_app/core/widgets/status_views';
import type { ForecastsCubit } from '~/trading_app/quenna_invest/modules/market/forecasts/presentation/forecasts_cubit';
import type { ForecastsState } from '~/trading_app/quenna_invest/modules/market/forecasts/presentation/forecasts_state';
import { AllWithMarketEmptyState } from './all_with_market_empty_state';
import { DeckControls } from './deck_controls';
import { DeckProgress } from './deck_progress';
import styles from './forecasts_deck_view.module.css';
import { LastPortfolioBanner } from './last_portfolio_banner';
import { ThemePager } from './theme_pager';

export interface ForecastsViewProps {
  cubit: ForecastsCubit;
  state: ForecastsState;
}

/** Stands for all categories. */
const ALL = '';

/** The questions, to be answered one by one. */
export function ForecastsDeckView({ cubit, state }: ForecastsViewProps) {
  const messages = useMessages();
  const { visibleThemes, categories, categoryFilterKey, lastBuildResult } = state;
  const category = categoryFilterKey ?? ALL;
  const titles = new Map(categories.map(({ key, label }) => [key, label]));
  if (visibleThemes.length === 0) return <LoadingView />;
  return (
    <AppScaffold bottomContent={<DeckControls cubit={cubit} state={state} />}>
      <div className={styles.head}>
        {state.hasLastPortfolio && (
          <LastPortfolioBanner count={lastBuildResult?.picks.length ?? 0} onTap={() => cubit.openLastPortfolio()} />
        )}
        <div>
          <h2 className={styles.title}>{messages.velkorForecastsThemesTitle}</h2>
          <p className={styles.subtitle}>{messages.velkorForecastsThemesSubtitle}</p>
        </div>
      </div>
      <AppChipRow
        values={[ALL, ...titles.keys()]}
        selected={category}
        titleOf={(key) => titles.get(key) ?? messages.velkorForecastsThemesAll}
        idOf={(key) => `forecasts_screen_category_${key === ALL ? 'all_chip' : `chip_${key}`}`}
        onSelected={(key) => cubit.setCategoryFilter(key === ALL ? null : key)}
      />
      {state.showAllWithMarket ? (
        <>
          <DeckProgress index={state.currentThemeIndex} count={visibleThemes.length} />
          <AllWithMarketEmptyState />
        </>
      ) : (
        <ThemePager key={category} cubit={cubit} state={state} />
      )}
    </AppScaffold>
  );
}

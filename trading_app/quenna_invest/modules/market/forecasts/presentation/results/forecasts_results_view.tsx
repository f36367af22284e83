import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { EmptyNote } from '~/core/src/common/presentation/layout/empty_note';
import { useRouter } from '~/platform/router/router_view';
import { ForecastsBasketRoute } from '~/trading_app/navigation/routes';
import type { BuildGroupModel } from '~/trading_app/quenna_invest/modules/market/forecasts/data/models/kestor_models';
import type { ForecastsViewProps } from '~/trading_app/quenna_invest/modules/market/forecasts/presentation/deck/forecasts_deck_view';
import { ForecastsDeckHelpers as rules } from '~/trading_app/quenna_invest/modules/market/forecasts/presentation/forecasts_deck_helpers';
import { SectorTrend } from '~/trading_app/quenna_invest/modules/market/forecasts/presentation/sector_trend';
import { ComparisonCard } from './comparison_card';
import { ForecastsPickCard } from './forecasts_pick_card';
import styles from './forecasts_results_view.module.css';

/** The portfolio that gains if the client's forecast is right, and how it would have done. */
export function ForecastsResultsView({ cubit, state }: ForecastsViewProps) {
  const messages = useMessages();
  const router = useRouter();
  const { visiblePicks: picks, selectedPicks: selected, buildResult, excludedGroupCodes } = state;
  const count = String(selected.length);
  return (
    <AppScaffold
      bottomContent={
        <AppButton
          id="forecasts_screen_buy_button"
          text={messages.velkorForecastsBuyCount(count)}
          onPressed={
            selected.length > 0 ? () => void router.push(ForecastsBasketRoute({ picks: selected })) : undefined
          }
        />
      }
    >
      {picks.length === 0 ? (
        <div className={styles.centre}>
          <EmptyNote text={messages.velkorForecastsNoPicks} />
        </div>
      ) : (
        <div className={styles.page}>
          <PortfolioHeader groups={rules.visibleBuildGroups(buildResult, excludedGroupCodes)} />
          {(state.performanceResult !== null || state.isLoadingPerformance) && <ComparisonCard state={state} />}
          <section className={styles.ideas}>
            <div>
              <div className={styles.heading}>
                <h2 className={styles.title}>{messages.velkorForecastsYourIdeas}</h2>
                <span className={styles.count}>
                  {messages.velkorForecastsSelectedCount(count, String(picks.length))}
                </span>
              </div>
              <p className={styles.muted}>{messages.velkorForecastsIdeasHint}</p>
            </div>
            {picks.map((pick) => (
              <ForecastsPickCard
                key={pick.symbol}
                pick={pick}
                isSelected={selected.includes(pick)}
                onToggle={() => cubit.togglePickSelection(pick.symbol)}
              />
            ))}
          </section>
        </div>
      )}
    </AppScaffold>
  );
}

function PortfolioHeader({ groups }: { groups: readonly BuildGroupModel[] }) {
  const messages = useMessages();
  return (
    <header className={styles.header}>
      <div className={styles.name}>
        <span className={styles.tile}>
          <Picture path="assets/icons/forecasts_briefcase.svg" width="24px" height="24px" />
        </span>
        <div>
          <h2 className={styles.title}>{messages.velkorForecastsPortfolioTitle}</h2>
          <p className={styles.muted}>{messages.velkorForecastsPortfolioSubtitle}</p>
        </div>
      </div>
      {groups.length > 0 && (
        <ul className={styles.chips}>
          {groups.map((group) => (
            <li key={group.classificationCode} className={styles.chip}>
              {group.shortName}
              <SectorTrend isUp={rules.isUp(group)} text={rules.isUp(group) ? '↑' : '↓'} />
            </li>
          ))}
        </ul>
      )}
    </header>
  );
}

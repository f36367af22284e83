import { useMessages } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppIconButton } from '~/core/src/common/presentation/buttons/app_icon_button';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { EmptyNote } from '~/core/src/common/presentation/layout/empty_note';
import { SmallDotContainer } from '~/core/src/common/presentation/layout/small_dot_container';
import type { BuildGroupModel } from '~/trading_app/quenna_invest/modules/market/forecasts/data/models/kestor_models';
import type { ForecastsViewProps } from '~/trading_app/quenna_invest/modules/market/forecasts/presentation/deck/forecasts_deck_view';
import { ForecastsDeckHelpers as rules } from '~/trading_app/quenna_invest/modules/market/forecasts/presentation/forecasts_deck_helpers';
import { SectorTrend } from '~/trading_app/quenna_invest/modules/market/forecasts/presentation/sector_trend';
import styles from './forecasts_profile_view.module.css';

/** The client's forecast: which sectors rise and fall by their answers. They can remove sectors from it. */
export function ForecastsProfileView({ cubit, state }: ForecastsViewProps) {
  const messages = useMessages();
  const { buildResult, excludedGroupCodes, visiblePicks } = state;
  const groups = rules.visibleBuildGroups(buildResult, excludedGroupCodes);
  const colors = new Map(rules.sectorDotColors(groups).map((color, index) => [groups[index], color]));
  return (
    <AppScaffold
      bottomContent={
        <AppButton
          id="forecasts_screen_show_portfolio_button"
          text={messages.velkorForecastsShowProfile}
          onPressed={visiblePicks.length > 0 ? () => cubit.showProfileResults() : undefined}
        />
      }
    >
      <div className={styles.page}>
        <div>
          <h2 className={styles.title}>{messages.velkorForecastsProfileTitle}</h2>
          <p className={styles.muted}>{messages.velkorForecastsProfileSubtitle}</p>
        </div>
        {groups.length === 0 ? (
          <EmptyNote text={messages.velkorForecastsNoPicks} />
        ) : (
          <section className={styles.section}>
            <h3 className={styles.muted}>{messages.velkorForecastsSectors}</h3>
            <ul className={styles.groups}>
              {buildResult?.groups.map((group) => (
                <ProfileGroupRow
                  key={group.classificationCode}
                  group={group}
                  color={colors.get(group)}
                  onRemove={() => cubit.removeProfileGroup(group.classificationCode)}
                />
              ))}
            </ul>
            <p className={styles.muted}>{messages.velkorForecastsProfileGroupsHint}</p>
          </section>
        )}
      </div>
    </AppScaffold>
  );
}

interface ProfileGroupRowProps {
  group: BuildGroupModel;
  /** Undefined for a group that was removed, whose row folds up. */
  color: string | undefined;
  onRemove: () => void;
}

function ProfileGroupRow({ group, color, onRemove }: ProfileGroupRowProps) {
  const messages = useMessages();
  const isUp = rules.isUp(group);
  const count = String(Math.trunc(group.symbols));
  return (
    <li className={styles.fold} inert={color === undefined}>
      <div className={styles.group}>
        <SmallDotContainer size="8px" color={color} />
        <span className={styles.name}>{group.shortName}</span>
        <SectorTrend
          isUp={isUp}
          text={isUp ? messages.velkorForecastsGroupTrendUp(count) : messages.velkorForecastsGroupTrendDown(count)}
        />
        <AppIconButton
          id={`forecasts_screen_profile_group_remove_${group.classificationCode}`}
          icon="assets/icons/close.svg"
          label={`${messages.close}: ${group.shortName}`}
          color="var(--text-tertiary)"
          size="18px"
          onPressed={onRemove}
        />
      </div>
    </li>
  );
}

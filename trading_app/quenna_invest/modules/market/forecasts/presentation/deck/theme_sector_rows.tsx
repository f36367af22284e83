import { useMessages } from '~/core/generated/l10n';
import { SmallDotContainer } from '~/core/src/common/presentation/layout/small_dot_container';
import type { ThemeGroupModel } from '~/trading_app/quenna_invest/modules/market/forecasts/data/models/kestor_models';
import { ForecastsDeckHelpers } from '~/trading_app/quenna_invest/modules/market/forecasts/presentation/forecasts_deck_helpers';
import { SectorTrend } from '~/trading_app/quenna_invest/modules/market/forecasts/presentation/sector_trend';
import styles from './theme_sector_rows.module.css';

/** Which sectors rise and which fall if an answer proves right. */
export function ThemeSectorRows({ groups }: { groups: readonly ThemeGroupModel[] }) {
  const messages = useMessages();
  const colors = ForecastsDeckHelpers.sectorDotColors(groups);
  return (
    <ul className={styles.rows}>
      {groups.map((group, index) => {
        const isUp = ForecastsDeckHelpers.isUp(group);
        return (
          <li key={group.classificationCode} className={styles.row} style={{ '--index': index }}>
            <SmallDotContainer size="8px" color={colors[index]} />
            <span className={styles.name}>{group.shortName}</span>
            <SectorTrend
              isUp={isUp}
              text={isUp ? messages.velkorForecastsSectorUp : messages.velkorForecastsSectorDown}
            />
          </li>
        );
      })}
    </ul>
  );
}

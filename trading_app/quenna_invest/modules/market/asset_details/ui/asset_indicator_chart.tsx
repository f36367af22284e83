import { useMessages } from '~/core/generated/l10n';
import { BarChart } from '~/core/src/common/presentation/charts/bar_chart';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { SmallDotContainer } from '~/core/src/common/presentation/layout/small_dot_container';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import type { VelkorAssetChartBarData } from '~/trading_app/quenna_invest/modules/market/asset_details/cubit/indicators_view';
import styles from './asset_indicator_chart.module.css';

const REVENUE = '#3e9bff';
const NET_INCOME = '#8ae56a';

/** From below the deepest loss to above the highest value, with zero in it. */
function rangeOf(years: readonly VelkorAssetChartBarData[]) {
  const values = years.flatMap(({ revenue, netIncome }) => [revenue, netIncome]);
  const high = 1.2 * Math.max(...values, 0) || 1;
  const low = 1.2 * Math.min(...values, 0);
  return { low, high, step: (high - low) / 4 };
}

interface AssetIndicatorChartProps {
  years: readonly VelkorAssetChartBarData[];
  isLoading: boolean;
}

/** What a company earned, year by year. */
export function AssetIndicatorChart({ years, isLoading }: AssetIndicatorChartProps) {
  const messages = useMessages();
  return (
    <AppCard borderRadius={16} padding="16px">
      <div className={styles.chart}>
        {isLoading || years.length === 0 ? (
          <p className={styles.centre}>{isLoading ? <AppLoader /> : messages.insufficientData}</p>
        ) : (
          <BarChart
            groups={years.map(({ label, revenue, netIncome }) => ({ label, values: [revenue, netIncome] }))}
            colors={[REVENUE, NET_INCOME]}
            range={rangeOf(years)}
          />
        )}
      </div>
      <div className={styles.legend}>
        <LegendItem color={REVENUE} text={messages.assetRevenue} />
        <LegendItem color={NET_INCOME} text={messages.assetNetIncome} />
      </div>
    </AppCard>
  );
}

function LegendItem({ color, text }: { color: string; text: string }) {
  return (
    <span className={styles.item}>
      <SmallDotContainer size="12px" color={color} />
      {text}
    </span>
  );
}

import { CoreL10n, useMessages } from '~/core/generated/l10n';
import type { SecurityType } from '~/core/src/common/data/enums/security_type';
import type { SymbolGraphModel } from '~/core/src/common/data/models/price_history/symbol_graph_model';
import { AppChipButton } from '~/core/src/common/presentation/buttons/app_chip_button';
import { AxisPill } from '~/core/src/common/presentation/charts/axis_pill';
import { rangeAround } from '~/core/src/common/presentation/charts/chart_range';
import { LineChart } from '~/core/src/common/presentation/charts/line_chart';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import { priceDecimals, XNum } from '~/core/src/extensions/num_extension';
import { roundTo } from '~/platform/numbers';
import { priceInUnits } from '~/trading_app/modules/market/domain/order_rules';
import { VelkorAssetGraphPeriod } from '~/trading_app/modules/market/domain/velkor_asset_graph_period';
import styles from './asset_line_chart.module.css';

interface AssetLineChartProps {
  graph: SymbolGraphModel | null;
  period: VelkorAssetGraphPeriod;
  isLoading: boolean;
  onPeriodChanged: (period: VelkorAssetGraphPeriod) => void;
  type: SecurityType | null;
  currency: string | null;
  /** Of the instrument's prices. */
  decimals: number | null;
}

/** The chart of past prices, with a choice of the period. */
export function AssetLineChart({
  graph,
  period,
  isLoading,
  onPeriodChanged,
  type,
  currency,
  decimals,
}: AssetLineChartProps) {
  const { insufficientData } = useMessages();
  const prices = graph?.close ?? [];
  const dates = graph?.date ?? [];
  const priceText = (price: number) =>
    priceInUnits(roundTo(price, decimals ?? 2), type, CoreL10n.locale) ??
    XNum.moneyFormat(price, { currency, locale: CoreL10n.locale, fixed: priceDecimals(price, decimals ?? 0) });
  const labelled = [0, Math.trunc(dates.length / 2), dates.length - 1];
  // The scale of the chart that is shown: that of a newly chosen period may still be loading.
  const isOneDay = graph?.dataScale?.isIntraday ?? period === 'day';
  function dateBelow(index: number): string | null {
    const date = dates[index];
    if (!date || !labelled.includes(index)) return null;
    return isOneDay ? XDateTime.formatDate(date.toLocal(), 'HH:mm') : XDateTime.graphFormatDate(date);
  }
  return (
    <section>
      <div className={styles.card}>
        {prices.length === 0 ? (
          <p className={styles.centre}>{isLoading ? <AppLoader /> : insufficientData}</p>
        ) : (
          <LineChart
            lines={[{ values: prices, color: 'var(--accent-on-container)', fill: 0.2, hasEnd: true }]}
            range={rangeAround(prices)}
            valueLabel={(price) => <AxisPill text={priceText(price)} />}
            pointLabel={dateBelow}
            tooltip={priceText}
          />
        )}
      </div>
      <div className={styles.periods}>
        {VelkorAssetGraphPeriod.values.map((one) => (
          <AppChipButton
            key={one}
            text={VelkorAssetGraphPeriod.label(one)}
            isSelected={one === period}
            onPressed={() => onPeriodChanged(one)}
          />
        ))}
      </div>
    </section>
  );
}

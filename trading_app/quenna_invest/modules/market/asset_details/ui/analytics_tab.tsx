import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { useStateOf } from '~/platform/use_holder';
import type { VelkorAssetDetailsCubit } from '~/trading_app/quenna_invest/modules/market/asset_details/cubit/velkor_asset_details_cubit';
import { ForecastResearchBodyView } from '~/trading_app/quenna_invest/modules/market/forecasts/presentation/research/forecast_research_body_view';
import styles from './analytics_tab.module.css';
import tab from './asset_tab.module.css';
import { Researched } from './researched';

export function AnalyticsTab({ cubit }: { cubit: VelkorAssetDetailsCubit }) {
  const view = useStateOf(cubit, ({ symbol, priceText, changeText, isChangeNegative }) => ({
    ticker: symbol.marketCode ?? symbol.symbol ?? symbol.id ?? '',
    priceText,
    changeText,
    isChangeNegative,
  }));
  return (
    <Researched cubit={cubit} otherwise={<NoAnalytics />}>
      {(research) => (
        <div className={tab.tab}>
          <ForecastResearchBodyView research={research} {...view} showMetaChips />
        </div>
      )}
    </Researched>
  );
}

function NoAnalytics() {
  const { assetAnalyticsUnavailable } = useMessages();
  return (
    <div className={styles.empty}>
      <span className={styles.sign}>
        <Picture path="assets/icons/insert_chart.svg" color="var(--text-tertiary)" width="24px" height="24px" />
      </span>
      <p>{assetAnalyticsUnavailable}</p>
    </div>
  );
}

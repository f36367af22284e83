import { useMessages } from '~/core/generated/l10n';
import { useStateOf } from '~/platform/use_holder';
import type { VelkorAssetDetailsCubit } from '~/trading_app/quenna_invest/modules/market/asset_details/cubit/velkor_asset_details_cubit';
import { ForecastResearchBodyView } from '~/trading_app/quenna_invest/modules/market/forecasts/presentation/research/forecast_research_body_view';
import tab from './asset_tab.module.css';
import { Researched } from './researched';

export function AnalyticsTab({ cubit }: { cubit: VelkorAssetDetailsCubit }) {
  const { assetAnalyticsUnavailable } = useMessages();
  const view = useStateOf(cubit, ({ symbol, priceText, changeText, isChangeNegative }) => ({
    ticker: symbol.marketCode ?? symbol.symbol ?? symbol.id ?? '',
    priceText,
    changeText,
    isChangeNegative,
  }));
  return (
    <Researched cubit={cubit} otherwise={assetAnalyticsUnavailable}>
      {(research) => (
        <div className={tab.tab}>
          <ForecastResearchBodyView research={research} {...view} showMetaChips />
        </div>
      )}
    </Researched>
  );
}

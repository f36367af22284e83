import { useMessages } from '~/core/generated/l10n';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppChipRow } from '~/core/src/common/presentation/buttons/app_chip_row';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { useHolder, useStateOf } from '~/platform/use_holder';
import { AssetList } from '~/trading_app/quenna_invest/modules/market/common/asset_list';
import { MarketLeadersFilter } from '~/trading_app/quenna_invest/modules/market/main/market_leaders_filter';
import { VelkorMarketLeadersCubit } from './velkor_market_leaders_cubit';
import styles from './velkor_market_leaders_screen.module.css';

/** The instruments that rise, fall or are traded most today. */
export function VelkorMarketLeadersScreen() {
  const { velkorMarketLeadersSectionTitle } = useMessages();
  const cubit = useHolder(() => new VelkorMarketLeadersCubit());
  const filter = useStateOf(cubit, (state) => state.filter);
  return (
    <AppScaffold appBar={<DefaultAppBar title={velkorMarketLeadersSectionTitle} />} isDocked={false}>
      <div className={styles.chips}>
        <AppChipRow
          values={MarketLeadersFilter.values}
          selected={filter}
          titleOf={MarketLeadersFilter.getTitle}
          onSelected={(chosen) => cubit.changeFilter(chosen)}
        />
      </div>
      <AssetList cubit={cubit} />
    </AppScaffold>
  );
}

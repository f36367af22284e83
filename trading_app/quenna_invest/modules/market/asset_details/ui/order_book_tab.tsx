import { useMessages } from '~/core/generated/l10n';
import { EmptyNote } from '~/core/src/common/presentation/layout/empty_note';
import { RefreshIndicator } from '~/core/src/common/presentation/layout/refresh_indicator';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import { useStateOf } from '~/platform/use_holder';
import type { VelkorAssetDetailsCubit } from '~/trading_app/quenna_invest/modules/market/asset_details/cubit/velkor_asset_details_cubit';
import { AssetOrderBookColumn } from './asset_order_book_column';
import tab from './asset_tab.module.css';
import styles from './order_book_tab.module.css';

export function OrderBookTab({ cubit }: { cubit: VelkorAssetDetailsCubit }) {
  return (
    <RefreshIndicator onRefresh={() => cubit.fetchOrderBook()}>
      <div className={`${tab.tab} ${styles.book}`}>
        <Summary cubit={cubit} />
        <Levels cubit={cubit} />
      </div>
    </RefreshIndicator>
  );
}

/** How the volume is divided between buyers and sellers. */
function Summary({ cubit }: { cubit: VelkorAssetDetailsCubit }) {
  const summary = useStateOf(cubit, ({ bidsSummaryText, asksSummaryText, bidsShare, asksShare }) => ({
    bidsSummaryText,
    asksSummaryText,
    bidsShare,
    asksShare,
  }));
  return (
    <div className={styles.summary}>
      <p className={styles.texts}>
        <span className={tab.rise}>{summary.bidsSummaryText}</span>
        <span className={tab.fall}>{summary.asksSummaryText}</span>
      </p>
      <div className={styles.shares}>
        <span className={styles.bids} style={{ flexGrow: summary.bidsShare }} />
        <span className={styles.asks} style={{ flexGrow: summary.asksShare }} />
      </div>
    </div>
  );
}

function Levels({ cubit }: { cubit: VelkorAssetDetailsCubit }) {
  const { insufficientData } = useMessages();
  const { bids, asks, isLoading } = useStateOf(cubit, ({ bidLevels, askLevels, isOrderBookLoading }) => ({
    bids: bidLevels,
    asks: askLevels,
    isLoading: isOrderBookLoading,
  }));
  if (bids.length === 0 && asks.length === 0) {
    return <div className={styles.empty}>{isLoading ? <AppLoader /> : <EmptyNote text={insufficientData} />}</div>;
  }
  return (
    <div className={styles.columns}>
      <AssetOrderBookColumn levels={bids} isBid />
      <AssetOrderBookColumn levels={asks} isBid={false} />
    </div>
  );
}

import type { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import { InfiniteScrollView } from '~/core/src/common/presentation/loaders/infinite_scroll_view';
import { WindowedList } from '~/core/src/common/presentation/loaders/windowed_list';
import styles from './asset_list.module.css';
import { VelkorAssetLineItem } from './velkor_asset_line_item';

interface AssetListProps {
  snapshots: readonly SymbolSnapshotModel[];
  hasMore: boolean;
  isLoadingMore: boolean;
  onLoadMore: () => void;
}

/** Instruments in one card that scrolls by itself, however many they are. */
export function AssetList({ snapshots, hasMore, isLoadingMore, onLoadMore }: AssetListProps) {
  return (
    <InfiniteScrollView hasMore={hasMore && !isLoadingMore} onLoadMore={onLoadMore}>
      <WindowedList
        items={snapshots}
        idOf={({ symbol }) => `${symbol}`}
        className={`${styles.card} ${isLoadingMore ? styles.unfinished : ''}`}
      >
        {(snapshot) => <VelkorAssetLineItem snapshot={snapshot} />}
      </WindowedList>
      <div className={styles.end}>{isLoadingMore && <AppLoader />}</div>
    </InfiniteScrollView>
  );
}

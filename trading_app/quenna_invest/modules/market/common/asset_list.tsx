import type { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { WindowedList } from '~/core/src/common/presentation/loaders/windowed_list';
import { useStateOf } from '~/platform/use_holder';
import type { PagedCubit, PagedState } from '~/trading_app/core/common/paged_cubit';
import { PagedList } from '~/trading_app/core/common/paged_list';
import styles from './asset_list.module.css';
import { VelkorAssetLineItem } from './velkor_asset_line_item';

interface AssetListProps<S extends PagedState<SymbolSnapshotModel>> {
  cubit: PagedCubit<SymbolSnapshotModel, S>;
  emptyText?: string;
}

/** Instruments in one card that scrolls by itself, however many they are. */
export function AssetList<S extends PagedState<SymbolSnapshotModel>>({ cubit, emptyText }: AssetListProps<S>) {
  const isUnfinished = useStateOf(cubit, ({ isLoadingMore }) => isLoadingMore);
  return (
    <PagedList cubit={cubit} emptyText={emptyText}>
      {(snapshots) => (
        <WindowedList
          items={snapshots}
          idOf={({ symbol }) => symbol}
          className={isUnfinished ? styles.unfinished : styles.card}
        >
          {(snapshot) => <VelkorAssetLineItem snapshot={snapshot} />}
        </WindowedList>
      )}
    </PagedList>
  );
}

import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import type { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppCheckboxButton } from '~/core/src/common/presentation/buttons/app_checkbox_button';
import { AppIconButton } from '~/core/src/common/presentation/buttons/app_icon_button';
import { AppTextButton } from '~/core/src/common/presentation/buttons/app_text_button';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { Dismissible } from '~/core/src/common/presentation/layout/dismissible';
import { WindowedList } from '~/core/src/common/presentation/loaders/windowed_list';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { useLongReturn } from '~/platform/use_long_return';
import { ListLoader, ListMessage } from '~/trading_app/core/common/list_message';
import { VelkorAssetLineItem } from '~/trading_app/quenna_invest/modules/market/common/velkor_asset_line_item';
import { VelkorFavoritesCubit } from './velkor_favorites_cubit';
import styles from './velkor_favorites_screen.module.css';

export function VelkorFavoritesScreen() {
  const messages = useMessages();
  const cubit = useHolder(() => new VelkorFavoritesCubit());
  const { status, message, snapshots, isEditMode } = useStateOf(cubit);
  useReaction(cubit, ({ errorText }) => errorText, showOverlayError);
  useLongReturn(() => cubit.refresh());
  const edit = (
    <AppIconButton
      icon={isEditMode ? 'assets/icons/close.svg' : 'assets/icons/pencil_square.svg'}
      label={isEditMode ? messages.cancel : messages.select}
      onPressed={() => cubit.toggleEditMode()}
    />
  );
  return (
    <AppScaffold
      appBar={<DefaultAppBar title={messages.velkorFavoritesTitle} actions={snapshots.length > 0 && edit} />}
      isDocked={false}
    >
      {status === 'loading' && <ListLoader />}
      {status === 'error' && <ListMessage text={message} onRefresh={() => void cubit.get()} />}
      {status === 'success' && snapshots.length === 0 && (
        <ListMessage icon="assets/icons/info_circle.svg" text={messages.velkorFavoritesEmptyTitle} />
      )}
      {status === 'success' && snapshots.length > 0 && (
        <>
          <p className={styles.count}>{messages.velkorInstrumentsCount(snapshots.length)}</p>
          <div className={styles.list}>
            <WindowedList items={snapshots} idOf={({ symbol }) => symbol} usualHeight={88}>
              {(snapshot) => <Favorite snapshot={snapshot} cubit={cubit} />}
            </WindowedList>
          </div>
          {isEditMode && <Footer cubit={cubit} />}
        </>
      )}
    </AppScaffold>
  );
}

function Favorite({ snapshot, cubit }: { snapshot: SymbolSnapshotModel; cubit: VelkorFavoritesCubit }) {
  const symbol = snapshot.symbol ?? '';
  const isEditMode = useStateOf(cubit, (state) => state.isEditMode);
  const isSelected = useStateOf(cubit, ({ selectedSymbolIds }) => selectedSymbolIds.has(symbol));
  if (isEditMode) {
    const box = (
      <AppCheckboxButton value={isSelected} name={snapshot.symbolName} onChanged={() => cubit.toggleSelected(symbol)} />
    );
    return (
      <AppCard borderRadius={16}>
        <VelkorAssetLineItem snapshot={snapshot} leading={box} />
      </AppCard>
    );
  }
  return (
    <Dismissible
      background={<Picture path="assets/icons/xmark_circle.svg" width="24px" height="24px" />}
      onConfirm={() => cubit.removeSingle(symbol)}
      onDismissed={() => cubit.removeLocal(symbol)}
    >
      <AppCard borderRadius={16}>
        <VelkorAssetLineItem snapshot={snapshot} />
      </AppCard>
    </Dismissible>
  );
}

function Footer({ cubit }: { cubit: VelkorFavoritesCubit }) {
  const messages = useMessages();
  const { selectedSymbolIds, isRemoving } = useStateOf(cubit);
  return (
    <footer className={styles.footer}>
      <AppButton
        text={messages.velkorDeleteSelected}
        look="destructive"
        isLoading={isRemoving}
        onPressed={selectedSymbolIds.size === 0 ? undefined : () => void cubit.removeSelected()}
      />
      <AppTextButton text={messages.cancel} onPressed={() => cubit.toggleEditMode()} />
    </footer>
  );
}

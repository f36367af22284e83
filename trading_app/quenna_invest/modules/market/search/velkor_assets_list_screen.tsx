import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { type SecurityType, XSecureType } from '~/core/src/common/data/enums/security_type';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppChipRow } from '~/core/src/common/presentation/buttons/app_chip_row';
import { AppTextField } from '~/core/src/common/presentation/fields/app_text_field';
import { closeKeyboard } from '~/core/src/common/presentation/fields/text_editing';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { useHolder, useStateOf } from '~/platform/use_holder';
import { SearchIcon } from '~/trading_app/core/widgets/search_icon';
import { AssetList } from '~/trading_app/quenna_invest/modules/market/common/asset_list';
import { XAssetsSortField } from './assets_sort_field';
import { VelkorAssetsListCubit } from './velkor_assets_list_cubit';
import styles from './velkor_assets_list_screen.module.css';

/** Instruments of one kind, or of all kinds for those who search. */
export function VelkorAssetsListScreen({ type = null }: { type?: SecurityType | null }) {
  const messages = useMessages();
  const cubit = useHolder(() => new VelkorAssetsListCubit(type));
  const { search, query, status, items, totalCount, sortField, sortDirection } = useStateOf(cubit);
  const arrow = (
    <span className={sortDirection === 'asc' ? styles.up : undefined}>
      <Picture path="assets/icons/arrow_downward.svg" color="currentcolor" width="14px" height="14px" />
    </span>
  );
  return (
    <AppScaffold
      appBar={<DefaultAppBar title={type === null ? messages.search : XSecureType.getName(type)} />}
      isDocked={false}
    >
      <div className={styles.search}>
        <AppTextField.withClearAll
          value={search}
          onChanged={(text) => cubit.onSearch(text)}
          hintText={messages.velkorSearchByTickerOrName}
          prefixIcon={<SearchIcon />}
          autoFocus
          autoComplete="off"
          onEditingComplete={closeKeyboard}
        />
      </div>
      {query === '' && (
        <AppChipRow
          values={XAssetsSortField.values}
          selected={sortField}
          titleOf={XAssetsSortField.getTitle}
          onSelected={(field) => cubit.changeSort(field)}
          icon={arrow}
        />
      )}
      <p className={styles.count}>
        {status === 'success' && messages.velkorInstrumentsCount(totalCount ?? items.length)}
      </p>
      <div className={styles.list} onTouchMove={closeKeyboard}>
        <AssetList cubit={cubit} emptyText={messages.velkorNoSearchResults} />
      </div>
    </AppScaffold>
  );
}

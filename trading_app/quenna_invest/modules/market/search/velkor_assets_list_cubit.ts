import { SecurityType } from '~/core/src/common/data/enums/security_type';
import type { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import type { PaginatedList } from '~/core/src/common/data/network/pagination';
import { Debouncer } from '~/platform/debouncer';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { PagedCubit, paged } from '~/trading_app/core/common/paged_cubit';
import {
  GetSnapshotsUseCase,
  type SnapshotsRequest,
} from '~/trading_app/quenna_invest/modules/market/common/get_snapshots_use_case';
import { type AssetsSortField, type SortDirection, XAssetsSortField } from './assets_sort_field';

/** Debounce of the search: how long typing has to pause, in milliseconds. */
const QUIET = 500;

export class VelkorAssetsListState extends record('VelkorAssetsListState', {
  ...paged<SymbolSnapshotModel>(),
  /** Null lists instruments of every kind. */
  type: value<SecurityType | null>(null),
  sortField: value<AssetsSortField>('price'),
  sortDirection: value<SortDirection>('desc'),
  /** As it was typed. */
  search: value(''),
}) {
  /** What is searched for; the empty text while the list is sorted instead. */
  get query(): string {
    return this.search.trim();
  }
}

/** Instruments in the client's order, or those that they search for. */
export class VelkorAssetsListCubit extends PagedCubit<SymbolSnapshotModel, VelkorAssetsListState> {
  private readonly getSnapshots = sl(GetSnapshotsUseCase);
  private readonly typing = new Debouncer(QUIET);
  /** The request for the first page. Later pages use it, and not what was typed since (race). */
  private listed: Omit<SnapshotsRequest, 'page'> = {};

  constructor(type: SecurityType | null) {
    super(new VelkorAssetsListState({ type }));
    void this.get();
  }

  override get(): Promise<void> {
    this.typing.cancel();
    const { type, sortField, sortDirection, query } = this.state;
    const order = query === '' ? { orderBy: XAssetsSortField.orderBy(sortField, sortDirection) } : { search: query };
    this.listed = { ...order, type: type && String(SecurityType.toWire(type)) };
    this.change({ items: [] });
    return super.get();
  }

  /** Choosing the same field again reverses the order. */
  changeSort(field: AssetsSortField): void {
    const { sortField, sortDirection } = this.state;
    this.change({ sortField: field, sortDirection: field === sortField && sortDirection === 'desc' ? 'asc' : 'desc' });
    void this.get();
  }

  onSearch(search: string): void {
    this.change({ search });
    this.typing.run(() => void this.get());
  }

  override close(): void {
    this.typing.cancel();
    super.close();
  }

  protected override get isOfClient(): boolean {
    return false;
  }

  protected idOf({ symbol }: SymbolSnapshotModel): unknown {
    return symbol;
  }

  protected loadPage(page: number): Promise<PaginatedList<SymbolSnapshotModel>> {
    return this.getSnapshots.execute({ ...this.listed, page });
  }
}

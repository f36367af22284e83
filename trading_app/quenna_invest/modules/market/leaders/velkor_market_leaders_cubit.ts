import type { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import type { PaginatedList } from '~/core/src/common/data/network/pagination';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { PagedCubit, paged } from '~/trading_app/core/common/paged_cubit';
import { GetSnapshotsUseCase } from '~/trading_app/quenna_invest/modules/market/common/get_snapshots_use_case';
import { MarketLeadersFilter } from '~/trading_app/quenna_invest/modules/market/main/market_leaders_filter';

export class VelkorMarketLeadersState extends record('VelkorMarketLeadersState', {
  ...paged<SymbolSnapshotModel>(),
  filter: value<MarketLeadersFilter>('growth'),
}) {}

/** All instruments, sorted by the day's growth, volume or fall. */
export class VelkorMarketLeadersCubit extends PagedCubit<SymbolSnapshotModel, VelkorMarketLeadersState> {
  private readonly getSnapshots = sl(GetSnapshotsUseCase);

  constructor() {
    super(new VelkorMarketLeadersState());
    void this.get();
  }

  changeFilter(filter: MarketLeadersFilter): void {
    if (filter === this.state.filter) return;
    this.change({ filter, items: [] });
    void this.get();
  }

  protected override get isOfClient(): boolean {
    return false;
  }

  protected idOf({ symbol }: SymbolSnapshotModel): unknown {
    return symbol;
  }

  protected loadPage(page: number): Promise<PaginatedList<SymbolSnapshotModel>> {
    return this.getSnapshots.execute({ page, orderBy: MarketLeadersFilter.orderBy(this.state.filter) });
  }
}

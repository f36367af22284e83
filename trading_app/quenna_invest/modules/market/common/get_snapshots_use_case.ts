import type { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import type { PaginatedList } from '~/core/src/common/data/network/pagination';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { sl, UseCase } from '~/platform/locator';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';

export interface SnapshotsRequest {
  /** Counted from 1. */
  readonly page: number;
  readonly orderBy?: string | null;
  /** As quotes name it: "Stock", "ETF". */
  readonly type?: string | null;
  readonly search?: string | null;
}

/** A page of the instruments of the market that the remote configuration names. */
export class GetSnapshotsUseCase extends UseCase {
  private readonly api = sl(MainApiService);
  private readonly remoteConfig = sl(AppRemoteConfig);

  execute(request: SnapshotsRequest): Promise<PaginatedList<SymbolSnapshotModel>> {
    return this.api.getSymbolSnapshotsPaginated({ ...request, market: this.remoteConfig.market, pageSize: 50 });
  }
}

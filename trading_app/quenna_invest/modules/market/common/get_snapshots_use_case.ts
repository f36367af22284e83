import type { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { PaginatedHttpResponseX, type PaginatedList } from '~/core/src/common/data/network/pagination';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { sl, UseCase } from '~/platform/locator';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';

const PAGE_SIZE = 50;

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

  async execute({ page, ...request }: SnapshotsRequest): Promise<PaginatedList<SymbolSnapshotModel>> {
    const { market } = this.remoteConfig;
    const answer = await this.api.getSymbolSnapshotsPaginated({ ...request, market, page, pageSize: PAGE_SIZE });
    return PaginatedHttpResponseX.toPaginatedList(answer, page, PAGE_SIZE);
  }
}

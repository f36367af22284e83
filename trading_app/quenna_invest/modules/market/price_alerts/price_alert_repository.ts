import { merge, Subject } from 'rxjs';
import type { PriceAlertModel } from '~/core/src/common/data/models/price_alert/price_alert_model';
import { PaginatedHttpResponseX, type PaginatedList } from '~/core/src/common/data/network/pagination';
import type { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { HttpFailure } from '~/platform/http/client';
import type { Id } from '~/platform/numbers';
import { settled, tellChange } from '~/trading_app/core/common/settled';

interface AlertsRequest {
  /** Those that wait, or those that have told the client. */
  readonly active: boolean;
  /** Counted from 1. */
  readonly page: number;
  /** The instrument's `id`. */
  readonly symbol: string;
  readonly orderBy?: string;
  readonly pageSize?: number;
}

type NewAlert = Parameters<MainApiService['createPriceAlert']>[0];

/** The prices at which the broker tells the client of an instrument. */
export class PriceAlertRepository {
  private readonly writes = new Subject<void>();

  /** Emits after every alert that was made or removed, and again once every server knows it. */
  readonly changes = merge(this.writes, settled);

  constructor(private readonly api: MainApiService) {}

  async getAlerts(request: AlertsRequest): Promise<PaginatedList<PriceAlertModel>> {
    const { page, pageSize = 50, orderBy = 'updateDate desc' } = request;
    const answer = await this.api.getPriceAlerts({ ...request, pageSize, orderBy });
    return PaginatedHttpResponseX.toPaginatedList(answer, page, pageSize);
  }

  async create(alert: NewAlert): Promise<void> {
    await this.api.createPriceAlert(alert);
    tellChange();
    this.writes.next();
  }

  async delete(id: Id): Promise<void> {
    try {
      await this.api.deletePriceAlert(id);
    } catch (failure) {
      // It is gone already: another device has removed it.
      if (!(failure instanceof HttpFailure) || failure.answer?.status !== 404) throw failure;
    }
    tellChange();
    this.writes.next();
  }
}

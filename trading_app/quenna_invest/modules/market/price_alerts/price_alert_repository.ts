import { merge, Subject } from 'rxjs';
import type { PriceAlertModel } from '~/core/src/common/data/models/price_alert/price_alert_model';
import type { PaginatedList } from '~/core/src/common/data/network/pagination';
import type { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import type { Id } from '~/platform/numbers';
import { orLookUp } from '~/trading_app/core/common/is_answered';
import { RecentSet, settled, tellChange } from '~/trading_app/core/common/settled';

interface AlertsRequest {
  /** True for alerts that wait, false for those that have fired. */
  readonly active: boolean;
  /** Counted from 1. */
  readonly page: number;
  /** The instrument's `id`. */
  readonly symbol: string;
  readonly orderBy?: string;
  readonly pageSize?: number;
}

type NewAlert = Parameters<MainApiService['createPriceAlert']>[0];

/** Price alerts, with the client's latest changes, which some servers may not list yet. */
export class PriceAlertRepository {
  private readonly writes = new Subject<void>();

  /** Emits after every alert that was made or removed, and again once every server knows it. */
  readonly changes = merge(this.writes, settled);

  private readonly made = new RecentSet<PriceAlertModel>();
  private readonly removed = new RecentSet<Id | null>();

  constructor(private readonly api: MainApiService) {}

  async getAlerts(request: AlertsRequest): Promise<PaginatedList<PriceAlertModel>> {
    const { page, pageSize = 50, orderBy = 'updateDate desc' } = request;
    const { items: listed, meta } = await this.api.getPriceAlerts({ ...request, pageSize, orderBy });
    const ids = new Set(listed.map(({ priceAlertId }) => priceAlertId));
    const isMissing = ({ priceAlertId, symbol }: PriceAlertModel) =>
      symbol === request.symbol && !ids.has(priceAlertId);
    const missing = request.active && page === 1 ? [...this.made].filter(isMissing) : [];
    // The newest come first.
    const items = [...missing.reverse(), ...listed].filter(({ priceAlertId }) => !this.removed.has(priceAlertId));
    return { items, meta: { ...meta, totalCount: Math.max(meta.totalCount, items.length) } };
  }

  async create(alert: NewAlert): Promise<void> {
    const { symbol, price } = alert;
    const isMade = async () => {
      const { items } = await this.getAlerts({ active: true, page: 1, symbol });
      // One that only `made` knows may have fired by now.
      return items.some((listed) => listed.price === price && !this.made.has(listed));
    };
    const made = await orLookUp(() => this.api.createPriceAlert(alert), isMade);
    if (made !== null) this.made.add(made);
    this.writes.next();
  }

  async delete(id: Id): Promise<void> {
    await this.api.deletePriceAlert(id);
    this.removed.add(id);
    tellChange();
    this.writes.next();
  }
}

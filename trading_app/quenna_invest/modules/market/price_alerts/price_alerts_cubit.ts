import type { PriceAlertModel } from '~/core/src/common/data/models/price_alert/price_alert_model';
import type { PaginatedList } from '~/core/src/common/data/network/pagination';
import { sl } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { record } from '~/platform/record';
import { PagedCubit, paged } from '~/trading_app/core/common/paged_cubit';
import { PriceAlertRepository } from './price_alert_repository';

export class PriceAlertsState extends record('PriceAlertsState', { ...paged<PriceAlertModel>() }) {}

/** An instrument's price alerts: those that wait, the newest first, or those that have fired, the latest first. */
export class PriceAlertsCubit extends PagedCubit<PriceAlertModel, PriceAlertsState> {
  private readonly repository = sl(PriceAlertRepository);

  constructor(
    private readonly symbol: string,
    private readonly active: boolean,
  ) {
    super(new PriceAlertsState());
    void this.get();
  }

  /** Answers whether the alert is removed. It stays in the list until `removeLocal`. */
  async delete(id: Id): Promise<boolean> {
    this.change({ message: null });
    const deletion = this.repository.delete(id).then(() => true);
    const isDeleted = (await this.launch(deletion, { errorData: (message) => this.change({ message }) })) ?? false;
    // It may be gone all the same: the answer was lost, or the alert has fired since the list was loaded.
    if (!isDeleted) void this.refresh();
    return isDeleted;
  }

  removeLocal(id: Id): void {
    this.amend((state) => state.copyWith({ items: state.items.filter(({ priceAlertId }) => priceAlertId !== id) }));
  }

  protected idOf({ priceAlertId }: PriceAlertModel): unknown {
    return priceAlertId;
  }

  protected loadPage(page: number): Promise<PaginatedList<PriceAlertModel>> {
    const { active, symbol } = this;
    const orderBy = active ? 'createDate desc' : 'updateDate desc';
    return this.repository.getAlerts({ active, page, symbol, orderBy });
  }
}

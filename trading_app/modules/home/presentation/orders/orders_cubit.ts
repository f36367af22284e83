import { timer } from 'rxjs';
import { OrderFilter } from '~/core/src/common/data/models/order/order_filter';
import {
  type OrderAnimationType,
  type OrderModel,
  WsOrderModel,
} from '~/core/src/common/data/models/order/order_model';
import type { PaginatedList } from '~/core/src/common/data/network/pagination';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { withTradeNews } from '~/core/src/extensions/with_news';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { record } from '~/platform/record';
import { newsIn } from '~/trading_app/core/common/follow_channel';
import { orFindDone } from '~/trading_app/core/common/is_answered';
import { PagedCubit, paged } from '~/trading_app/core/common/paged_cubit';
import { RecentSet } from '~/trading_app/core/common/settled';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';

/** The `originId` of the broker's own orders, which the list leaves out. */
const BROKER = 1;
/** How long a card shows that its order changes, in milliseconds. */
const MOVING = 1000;

/** Orders that the client has just cancelled: a stale list would offer to cancel them again. */
const cancelled = new RecentSet<Id | null>();

/**
 * An order that is over, but whose status does not tell how it ended: an unknown status, or that of an order filled in
 * part. Both lists show it: clients who find it in neither would place it again.
 */
const isUnclear = ({ isOpen, filterOfStatus }: OrderModel) => !isOpen && filterOfStatus === 'active';

const filters: Readonly<Record<OrderFilter, (order: OrderModel) => boolean>> = {
  active: ({ isOpen }) => isOpen,
  executed: (order) => order.filterOfStatus === 'executed' || isUnclear(order),
  removed: (order) => order.filterOfStatus === 'removed' || isUnclear(order),
};

/** Sorts by days, the latest first; an order without a date is older than all. */
function dayOf({ timestamp }: OrderModel): number {
  const date = timestamp?.toLocal();
  return date === undefined ? 0 : (date.year * 100 + date.month) * 100 + date.day;
}

export class OrdersState extends record('OrdersState', {
  ...paged<OrderModel>(),
  /** The client's choice, or the group of their latest order. Null until that is sure. */
  selectedStatus: value<OrderFilter | null>('active'),
  isCancelling: value(false),
  /** Told once: why an order was not cancelled. */
  error: value(''),
}) {
  get shownStatus(): OrderFilter {
    if (this.selectedStatus !== null) return this.selectedStatus;
    const [latest] = this.items.toSorted((one, other) => Number(other.timestamp) - Number(one.timestamp));
    return OrderFilter.values.find((status) => latest && filters[status](latest)) ?? 'active';
  }

  /** Those that the filter lets through. One that has just come stands at the end of its day. */
  get filtered(): readonly OrderModel[] {
    return this.items.filter(filters[this.shownStatus]).sort((one, other) => dayOf(other) - dayOf(one));
  }
}

/** The client's orders as they are now. */
export class OrdersCubit extends PagedCubit<OrderModel, OrdersState> {
  private readonly repository = sl(HomeRepository);
  private readonly api = sl(MainApiService);

  constructor(selectedStatus: OrderFilter | null = 'active') {
    super(new OrdersState({ selectedStatus }));
    const news = newsIn(['AccountOrder', 'AccountOrderStatusChanged'], WsOrderModel, { result: false });
    this.listen(news, ({ order }) => this.receive(order));
    void this.get();
  }

  statusChanged(selectedStatus: OrderFilter): void {
    this.change({ selectedStatus });
  }

  /** Stays with the latest order's group once that is sure: otherwise each trade could change the list while they read. */
  protected override emit(state: OrdersState): void {
    const isFound = state.selectedStatus === null && state.status === 'success' && !state.isStale;
    super.emit(isFound ? state.copyWith({ selectedStatus: state.shownStatus }) : state);
  }

  /** Answers whether the order is cancelled. Undefined while another cancellation is under way. */
  async cancel(orderId: Id): Promise<boolean | undefined> {
    return this.once('cancel', async () => {
      // A retry does no harm, and must reach the broker even while the list of orders does not load. If the order was
      // cancelled on another device, that is as good.
      const cancelling = orFindDone(this.api.cancelOrder(orderId), () => this.isCancelled(orderId));
      const isCancelled = await this.launch(
        cancelling.then(() => true),
        {
          loading: (isCancelling) => this.change({ isCancelling }),
          errorData: (error) => this.tellOnce({ error }),
        },
      );
      if (isCancelled) {
        cancelled.add(orderId);
        void this.get();
      } else {
        // It may have ended otherwise, by another device or on the exchange.
        void this.refresh();
      }
      return isCancelled ?? false;
    });
  }

  protected idOf({ orderId }: OrderModel): unknown {
    return orderId;
  }

  protected async loadPage(page: number): Promise<PaginatedList<OrderModel>> {
    const { items, meta } = await this.repository.getOrdersPaginated(page);
    const isOver = ({ orderId, isOpen }: OrderModel) => isOpen && cancelled.has(orderId);
    const known = items.map((order) =>
      isOver(order) ? order.copyWith({ status: 'canceled', isActive: false }) : order,
    );
    return { items: known, meta };
  }

  /** Also updates the order in the list. Throws where it has ended otherwise, such as filled. */
  private async isCancelled(orderId: Id): Promise<boolean> {
    for (let page = 1; ; page++) {
      const { items, meta } = await this.repository.getOrdersPaginated(page);
      const order = items.find((item) => item.orderId === orderId);
      if (order !== undefined) this.update(order);
      if (order?.isActive === false && order.status !== 'canceled') throw new Error(`The order is ${order.status}`);
      // If the server's total is wrong, the last page is empty, but promises another one.
      if (order !== undefined || !meta.hasNext || items.length === 0) return order?.status === 'canceled';
    }
  }

  /** The card shows first that something changes, and then what. */
  private receive(news: OrderModel): void {
    const listed = this.state.items.find(({ orderId }) => orderId !== null && orderId === news.orderId);
    const order = withTradeNews(listed, news, news.type);
    if (order.originId === BROKER) return;
    const renew = (animationType: OrderAnimationType) =>
      this.renew(order, (known) => withTradeNews(known, news, news.type).copyWith({ animationType }));
    if (order.symbol === null) {
      // An order that is not listed yet, of which the message tells only a part: the next load brings it.
      renew('none');
    } else if (listed === undefined) {
      this.update(order.copyWith({ animationType: 'add' }));
      this.settle(order);
    } else if (listed.isActive === order.isActive) {
      this.mark(order, 'update');
      this.later(() => renew('none'));
    } else {
      this.mark(order, 'remove');
      this.later(() => {
        renew('add');
        this.settle(order);
      });
    }
  }

  /** Ends the `add` animation of an order, unless another has begun meanwhile. */
  private settle(order: OrderModel): void {
    this.later(() =>
      this.renew(order, (listed) =>
        listed.animationType === 'add' ? listed.copyWith({ animationType: 'none' }) : listed,
      ),
    );
  }

  private mark(order: OrderModel, animationType: OrderAnimationType): void {
    this.renew(order, (listed) => listed.copyWith({ animationType }));
  }

  /** Does nothing to an order that is no longer listed. */
  private renew(order: OrderModel, make: (listed: OrderModel) => OrderModel): void {
    this.update(order, (listed) => listed && make(listed));
  }

  private later(step: () => void): void {
    this.listen(timer(MOVING), step);
  }
}

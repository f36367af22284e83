import { CoreL10n } from '~/core/generated/l10n';
import { ShownError } from '~/core/src/common/config/launch';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import type { OrderModel } from '~/core/src/common/data/models/order/order_model';
import { OrderRequest } from '~/core/src/common/data/models/order/order_request';
import type { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { StaleAnswer } from '~/core/src/common/data/storage/session_end';
import { sl } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { untilSeen } from '~/trading_app/core/common/settled';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import { OrderFollower } from '~/trading_app/modules/market/common/order_follower';
import type { BuildPickModel } from '~/trading_app/quenna_invest/modules/market/forecasts/data/models/kestor_models';
import { ForecastsBasketHelpers as helpers } from './forecasts_basket_helpers';

/** How long to wait for the end of an order, in milliseconds. After that, the broker carries it out all the same. */
const LONGEST_EXECUTION = 5000;
const SEARCH_SIZE = 20;

interface Quotes {
  /** The `id`s of the picks at the broker, by ticker. */
  readonly ids: ReadonlyMap<string, string>;
  readonly snapshots: readonly SymbolSnapshotModel[];
}

/** What the broker's list of orders tells of one whose result did not arrive. */
interface Found {
  /** Also true where the list cannot be had: a retry could buy twice. */
  readonly isTaken: boolean;
  /** Undefined where the list does not have it. */
  readonly made?: OrderModel;
}

/** Buys the research provider's picks at the home broker. */
export class BasketOrders {
  private readonly mainApi = sl(MainApiService);
  private readonly repository = sl(HomeRepository);
  private readonly orders = new OrderFollower();
  /** Earlier orders, which `find` must not take for the latest one. */
  private readonly known = new Set<Id | null>();

  /** Remembers the orders from before a purchase, so that `find` ignores them. */
  async begin(): Promise<void> {
    for (const { orderId } of await this.latest()) this.known.add(orderId);
  }

  async quote(picks: readonly BuildPickModel[]): Promise<Quotes> {
    const ids = new Map<string, string>();
    for (const { symbol } of picks) {
      const found = await this.mainApi.getMarketSymbols({ pageSize: SEARCH_SIZE, pagination: true, search: symbol });
      const id = helpers.matchSymbol(found, symbol)?.id;
      if (id) ids.set(symbol, id);
    }
    if (ids.size === 0) return { ids, snapshots: [] };
    const symbols = [...new Set(ids.values())].join(',');
    return { ids, snapshots: await this.mainApi.getSymbolSnapshots({ pageSize: ids.size, pagination: true, symbols }) };
  }

  /** Fails if the broker refuses the order. Tells whether the broker has taken it, and whether that is its answer. */
  async buy(
    { accountId }: AccountModel,
    { symbol, price, shares }: { symbol: string | undefined; price: number; shares: number },
  ): Promise<{ isTaken: boolean; isAnswered: boolean }> {
    const { unknownError } = CoreL10n.current;
    if (accountId === null || symbol === undefined || price <= 0) throw new ShownError(unknownError);
    const order = new OrderRequest({ accountId, type: 'market', buy: true, price, shares, symbol });
    const outcome = await this.orders.send(order, LONGEST_EXECUTION);
    const refusal = (message: string) => new ShownError(message.trim() || unknownError);
    if (outcome.status === 'refused') throw refusal(outcome.message);
    if (outcome.status === 'completed') return { isTaken: true, isAnswered: true };
    // The stream may be down. Without the list, a refused or cancelled order would be reported as bought.
    const { isTaken, made } = await this.find(accountId, symbol);
    if (outcome.status === 'unanswered') return { isTaken, isAnswered: false };
    if (made?.status === 'error') throw refusal(made.message ?? '');
    return { isTaken: true, isAnswered: made?.status !== 'canceled' };
  }

  close(): void {
    this.orders.close();
  }

  private async latest(): Promise<readonly OrderModel[]> {
    return (await this.repository.getOrdersPaginated(1)).items;
  }

  /** Looks for the order that the broker has made of the latest request. */
  private async find(accountId: Id | null, symbol: string | undefined): Promise<Found> {
    let made: OrderModel | undefined;
    const isMade = async () => {
      const isIt = (order: OrderModel) => [null, accountId].includes(order.accountId) && order.symbol === symbol;
      made = (await this.latest()).find((order) => isIt(order) && !this.known.has(order.orderId));
      return made !== undefined;
    };
    try {
      await untilSeen(isMade);
    } catch (failure) {
      if (StaleAnswer.isBehind(failure)) throw failure;
      return { isTaken: true };
    }
    if (made === undefined) return { isTaken: false };
    // A retry would find this order again, since the list that `begin` loads may be stale and lack it.
    this.known.add(made.orderId);
    return { isTaken: made.status !== 'error', made };
  }
}

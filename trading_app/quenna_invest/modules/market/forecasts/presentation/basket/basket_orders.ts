import { CoreL10n } from '~/core/generated/l10n';
import { ShownError } from '~/core/src/common/config/launch';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import type { OrderModel } from '~/core/src/common/data/models/order/order_model';
import { OrderRequest } from '~/core/src/common/data/models/order/order_request';
import type { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { sl } from '~/platform/locator';
import { CommandFollower } from '~/trading_app/core/common/command_follower';
import { untilSeen } from '~/trading_app/core/common/settled';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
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

/** Orders at the home broker what the research provider has picked. */
export class BasketOrders {
  private readonly mainApi = sl(MainApiService);
  private readonly repository = sl(HomeRepository);
  private readonly commands = new CommandFollower();

  async latest(): Promise<readonly OrderModel[]> {
    return (await this.repository.getOrdersPaginated(1)).items;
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

  /**
   * Fails where the broker refuses the order. Answers with false where its answer is lost. `before` has the orders from
   * before the purchase.
   */
  async buy(
    { accountId }: AccountModel,
    { symbol, price, shares }: { symbol: string | undefined; price: number; shares: number },
    before: readonly OrderModel[],
  ): Promise<boolean> {
    const { unknownError } = CoreL10n.current;
    if (accountId === null || symbol === undefined || price <= 0) throw new ShownError(unknownError);
    const order = new OrderRequest({ accountId, type: 'market', buy: true, price, shares, symbol });
    const outcome = await this.commands.follow(() => this.mainApi.createOrder(order), { accountId }, LONGEST_EXECUTION);
    let refusal = outcome.status === 'refused' ? outcome.message : null;
    if (outcome.status === 'silent') {
      // The stream may be down. Without the list, a refused order would be reported as bought.
      const made = await this.find(symbol, before).catch(() => undefined);
      if (made?.status === 'error') refusal = made.message ?? '';
    }
    if (refusal !== null) throw new ShownError(refusal.trim() || unknownError);
    return outcome.status !== 'unanswered';
  }

  /** Whether the broker has an order whose answer was lost. True if nobody can tell: a retry could buy twice. */
  async hasOrdered(symbol: string | undefined, before: readonly OrderModel[]): Promise<boolean> {
    let made: OrderModel | undefined;
    const isMade = async () => {
      made = await this.find(symbol, before);
      return made !== undefined;
    };
    return untilSeen(isMade).then(
      (isSeen) => isSeen && made?.status !== 'error',
      () => true,
    );
  }

  close(): void {
    this.commands.close();
  }

  /** The order for an instrument that was not there before. */
  private async find(symbol: string | undefined, before: readonly OrderModel[]): Promise<OrderModel | undefined> {
    const known = new Set(before.map(({ orderId }) => orderId));
    return (await this.latest()).find((order) => order.symbol === symbol && !known.has(order.orderId));
  }
}

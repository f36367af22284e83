import { CoreL10n } from '~/core/generated/l10n';
import { ShownError } from '~/core/src/common/config/launch';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import type { OrderModel } from '~/core/src/common/data/models/order/order_model';
import { OrderRequest } from '~/core/src/common/data/models/order/order_request';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { sl } from '~/platform/locator';
import { CommandFollower } from '~/trading_app/core/common/command_follower';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { untilSeen } from '~/trading_app/core/common/settled';
import { KestorApiService } from '~/trading_app/core/network/api_services/kestor_api_service';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import type { BuildPickModel } from '~/trading_app/quenna_invest/modules/market/forecasts/data/models/kestor_models';
import { accountsWith } from '~/trading_app/quenna_invest/modules/money/accounts_with';
import { ForecastsBasketHelpers as helpers, type Quantities } from './forecasts_basket_helpers';
import { ForecastsBasketState, type PurchaseOutcome } from './forecasts_basket_state';

/** How long the broker has to tell how an order ended, in milliseconds. One that it has taken then goes its way. */
const LONGEST_EXECUTION = 5000;
const SEARCH_SIZE = 20;
/** Markets move while the client reads: so many times what the page said the basket may cost. */
const LARGEST_RISE = 1.01;

/** Spreads the client's money over a portfolio, and buys it. */
export class ForecastsBasketCubit extends SessionCubit<ForecastsBasketState> {
  private readonly mainApi = sl(MainApiService);
  private readonly repository = sl(HomeRepository);
  private readonly researchApi = sl(KestorApiService);
  private readonly storage = sl(CoreAppStorage);
  private readonly commands = new CommandFollower();

  constructor(picks: readonly BuildPickModel[]) {
    super(new ForecastsBasketState({ picks }));
    void this.loadAccounts();
  }

  async loadAccounts(): Promise<void> {
    this.change({ hasFailed: false });
    await this.launch(this.loadPortfolioAccounts(), {
      loading: (isLoading) => this.change({ isLoading }),
      resultData: (accounts) => {
        this.change({ accounts });
        if (accounts[0] !== undefined) this.setAccount(accounts[0]);
      },
      errorData: () => this.change({ hasFailed: true }),
    });
  }

  /** What the client had changed gives way to what suits the account. */
  setAccount(selectedAccount: AccountModel): void {
    const isOther = selectedAccount.accountId !== this.state.selectedAccount?.accountId;
    this.change({ selectedAccount });
    if (isOther) this.allocate(selectedAccount.cash ?? 0);
  }

  incrementQuantity(symbol: string): void {
    const { quantities } = this.state;
    this.change({ quantities: new Map(quantities).set(symbol, helpers.quantityFor(quantities, symbol) + 1) });
  }

  decrementQuantity(symbol: string): void {
    this.change({ quantities: this.quantitiesLess(new Map([[symbol, 1]])) });
  }

  /** Buys one pick after the other, up to the first that fails. A retry does not buy again what was bought by then. */
  async submitPurchase(): Promise<void> {
    await this.once('purchase', async () => {
      const { quantities, selectedAccount: account, canBuy } = this.state;
      if (account === null || !canBuy) return;
      const placed = new Map<string, number>();
      this.change({ isSubmitting: true });
      const finish = (outcome: PurchaseOutcome) => {
        this.change({ isSubmitting: false, outcome, quantities: this.quantitiesLess(placed) });
        if (placed.size > 0 && outcome.status !== 'done') void this.launch(this.refreshAccount(account));
      };
      await this.launch(this.purchase(account, quantities, placed), {
        resultData: finish,
        errorData: (message) => finish({ status: 'failed', message }),
      });
    });
  }

  /** Learns under what is shown what the shares cost now, and what the account has. */
  async refresh(): Promise<void> {
    const { selectedAccount, picks } = this.state;
    if (selectedAccount !== null) await this.launch(this.prepare(selectedAccount, picks));
  }

  clearPurchaseFeedback(): void {
    this.change({ outcome: null });
  }

  override close(): void {
    this.commands.close();
    super.close();
  }

  private async loadPortfolioAccounts(): Promise<readonly AccountModel[]> {
    const hidesZero = await this.storage.getHideZeroAccounts();
    return helpers.visiblePortfolioAccounts(await this.repository.getAccounts(), hidesZero);
  }

  /** Spreads money over the picks. Whoever has none, or hears of no way to do so, begins with one share of each. */
  private allocate(cash: number): void {
    const { picks } = this.state;
    const oneOfEach = { quantities: helpers.fallbackQuantities(picks) };
    if (cash <= 0) {
      this.dropLoad('allocation');
      this.change({ ...oneOfEach, isAllocating: false });
      return;
    }
    void this.launch(this.researchApi.allocatePortfolio(helpers.allocateRequest(picks, cash)), {
      load: 'allocation',
      loading: (isAllocating) => this.change({ isAllocating }),
      resultData: (allocation) => {
        this.change({ quantities: helpers.quantitiesFromAllocate(allocation) });
        this.showPrices(new Map(allocation.rows.map(({ symbol, price }) => [symbol, price])));
      },
      errorData: () => this.change(oneOfEach),
    });
  }

  private showPrices(prices: ReadonlyMap<string, number>): void {
    this.change({ picks: helpers.pricedAnew(this.state.picks, prices) });
  }

  private quantitiesLess(taken: Quantities): Quantities {
    const { quantities } = this.state;
    return new Map([...quantities].map(([symbol, shares]) => [symbol, Math.max(shares - (taken.get(symbol) ?? 0), 0)]));
  }

  /** Tells `placed` of every order that the broker has taken. */
  private async purchase(
    chosen: AccountModel,
    quantities: Quantities,
    placed: Map<string, number>,
  ): Promise<PurchaseOutcome> {
    const { unknownError, velkorForecastsBasketTotal } = CoreL10n.current;
    const readAmount = helpers.totalAmount(this.state.picks, quantities);
    const sharesOf = ({ symbol }: BuildPickModel) => helpers.quantityFor(quantities, symbol);
    const wanted = this.state.picks.filter((pick) => sharesOf(pick) > 0);
    const { account, ids, prices, picks, orders } = await this.prepare(chosen, wanted).catch(() => {
      throw new ShownError(unknownError);
    });
    const amount = helpers.totalAmount(picks, quantities);
    if ((account.cash ?? 0) < amount) return { status: 'tooExpensive', account, amount };
    // The page has waited for the market to open, and its prices were stale. It shows the new ones now, to be agreed to.
    if (amount > readAmount * LARGEST_RISE) {
      throw new ShownError(`${velkorForecastsBasketTotal}: ${helpers.formatMoney(amount)}`);
    }
    for (const pick of picks) {
      const id = ids.get(pick.symbol);
      const price = prices.get(pick.symbol) ?? pick.facts.price;
      const isAnswered = await this.buy(account, id, price, sharesOf(pick));
      if (isAnswered || (await this.hasOrdered(id, orders))) placed.set(pick.symbol, sharesOf(pick));
      if (!isAnswered) return { status: 'unanswered' };
    }
    return { status: 'done', account, amount, shares: picks.reduce((sum, pick) => sum + sharesOf(pick), 0) };
  }

  /** Learns what the account has now. */
  private async refreshAccount(chosen: AccountModel): Promise<AccountModel> {
    const accounts = await this.loadPortfolioAccounts();
    const account = accounts.find(({ accountId }) => accountId === chosen.accountId) ?? chosen;
    const isStillChosen = this.state.selectedAccount?.accountId === account.accountId;
    this.change({ accounts: accountsWith(account, accounts), ...(isStillChosen && { selectedAccount: account }) });
    return account;
  }

  private latestOrders(): Promise<readonly OrderModel[]> {
    return this.repository.getOrdersPaginated(1).then(({ items }) => items);
  }

  /** After a lost answer: whether the broker has the order. If nobody can tell it counts: a retry could buy twice. */
  private async hasOrdered(id: string | undefined, before: readonly OrderModel[]): Promise<boolean> {
    const known = new Set(before.map(({ orderId }) => orderId));
    const isNew = ({ symbol, orderId }: OrderModel) => symbol === id && !known.has(orderId);
    return untilSeen(async () => (await this.latestOrders()).some(isNew)).catch(() => true);
  }

  /** Learns what the account has and has ordered, and what the broker calls the picks and asks for them. */
  private async prepare(chosen: AccountModel, picks: readonly BuildPickModel[]) {
    const [account, orders] = await Promise.all([this.refreshAccount(chosen), this.latestOrders()]);
    const ids = new Map<string, string>();
    for (const { symbol } of picks) {
      const found = await this.mainApi.getMarketSymbols({ pageSize: SEARCH_SIZE, pagination: true, search: symbol });
      const id = helpers.matchSymbol(found, symbol)?.id;
      if (id) ids.set(symbol, id);
    }
    const symbols = [...new Set(ids.values())].join(',');
    const snapshots =
      symbols === '' ? [] : await this.mainApi.getSymbolSnapshots({ pageSize: ids.size, pagination: true, symbols });
    const costs = helpers.snapshotPricesByPick(snapshots.filter(helpers.isCost), ids);
    this.showPrices(costs);
    const prices = helpers.snapshotPricesByPick(snapshots, ids);
    return { account, orders, ids, prices, picks: helpers.pricedAnew(picks, costs) };
  }

  /** Fails when the broker does not take the order. Answers whether it is known that it has. */
  private async buy({ accountId }: AccountModel, symbol: string | undefined, price: number, shares: number) {
    const { unknownError } = CoreL10n.current;
    if (accountId === null || symbol === undefined || price <= 0) throw new ShownError(unknownError);
    const order = new OrderRequest({ accountId, type: 'market', buy: true, price, shares, symbol });
    const outcome = await this.commands.follow(() => this.mainApi.createOrder(order), { accountId }, LONGEST_EXECUTION);
    if (outcome.status === 'refused') throw new ShownError(outcome.message.trim() || unknownError);
    return outcome.status !== 'unanswered';
  }
}

import { CoreL10n } from '~/core/generated/l10n';
import { ShownError } from '~/core/src/common/config/launch';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { sl } from '~/platform/locator';
import { steadyNow } from '~/platform/steady_clock';
import { storedUntilEnd } from '~/trading_app/core/common/cut_off';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { KestorApiService } from '~/trading_app/core/network/api_services/kestor_api_service';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import type { BuildPickModel } from '~/trading_app/quenna_invest/modules/market/forecasts/data/models/kestor_models';
import { accountsWith } from '~/trading_app/quenna_invest/modules/money/accounts_with';
import { BasketOrders } from './basket_orders';
import { ForecastsBasketHelpers as helpers, type Quantities } from './forecasts_basket_helpers';
import { ForecastsBasketState, type PurchaseOutcome } from './forecasts_basket_state';

/** Prices move while the client reads: the basket may cost up to this many times what the page said. */
const LARGEST_RISE = 1.01;
/** For how many milliseconds a purchase may go on: a phone that sleeps meanwhile would buy the rest hours later. */
const LONGEST_PURCHASE = 5 * 60_000;

/** Spreads the client's money over a portfolio, and buys it. */
export class ForecastsBasketCubit extends SessionCubit<ForecastsBasketState> {
  private readonly repository = sl(HomeRepository);
  private readonly researchApi = sl(KestorApiService);
  private readonly storage = sl(CoreAppStorage);
  private readonly orders = new BasketOrders();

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

  /** Spreads the account's money anew, which replaces quantities that the client has changed. */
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

  /** Reloads the prices and the balance without a loader. */
  async refresh(): Promise<void> {
    const { selectedAccount, picks } = this.state;
    if (selectedAccount !== null) await this.launch(this.prepare(selectedAccount, picks));
  }

  clearPurchaseFeedback(): void {
    this.change({ outcome: null });
  }

  override close(): void {
    this.orders.close();
    super.close();
  }

  private async loadPortfolioAccounts(): Promise<readonly AccountModel[]> {
    const hidesZero = await this.storage.getHideZeroAccounts();
    return helpers.visiblePortfolioAccounts(await this.repository.getAccounts(), hidesZero);
  }

  /** Spreads money over the picks. Without money, or where the request fails, there is one share of each. */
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

  /** Adds every order that the broker has taken to `placed`. */
  private async purchase(
    chosen: AccountModel,
    quantities: Quantities,
    placed: Map<string, number>,
  ): Promise<PurchaseOutcome> {
    const { unknownError, velkorForecastsBasketTotal } = CoreL10n.current;
    const agreedAt = steadyNow();
    const readAmount = helpers.totalAmount(this.state.picks, quantities);
    const sharesOf = ({ symbol }: BuildPickModel) => helpers.quantityFor(quantities, symbol);
    const wanted = this.state.picks.filter((pick) => sharesOf(pick) > 0);
    const preparing = Promise.all([this.prepare(chosen, wanted), this.orders.begin()]);
    const [{ account, ids, prices, picks }] = await preparing.catch(() => {
      throw new ShownError(unknownError);
    });
    const amount = helpers.totalAmount(picks, quantities);
    if (account.moneyIn('USD') < amount) return { status: 'tooExpensive', account, amount };
    const decideAgain = (total: number) =>
      new ShownError(`${velkorForecastsBasketTotal}: ${helpers.formatMoney(total)}`);
    // The prices on the page were stale, as after a night. It shows the new ones now, and the client decides again.
    if (amount > readAmount * LARGEST_RISE) throw decideAgain(amount);
    return storedUntilEnd('basket', null, async () => {
      for (const pick of picks) {
        if (steadyNow() - agreedAt > LONGEST_PURCHASE) {
          const today = await this.prepare(account, picks);
          throw decideAgain(helpers.totalAmount(today.picks, this.quantitiesLess(placed)));
        }
        const id = ids.get(pick.symbol);
        const price = prices.get(pick.symbol) ?? pick.facts.price;
        const { isTaken, isAnswered } = await this.orders.buy(account, { symbol: id, price, shares: sharesOf(pick) });
        if (isTaken) placed.set(pick.symbol, sharesOf(pick));
        if (!isAnswered) return { status: 'unanswered' };
      }
      return { status: 'done', account, amount, shares: picks.reduce((sum, pick) => sum + sharesOf(pick), 0) };
    });
  }

  /** Reloads the balance of the account. */
  private async refreshAccount(chosen: AccountModel): Promise<AccountModel> {
    const accounts = await this.loadPortfolioAccounts();
    const account = accounts.find(({ accountId }) => accountId === chosen.accountId) ?? chosen;
    const isStillChosen = this.state.selectedAccount?.accountId === account.accountId;
    this.change({ accounts: accountsWith(account, accounts), ...(isStillChosen && { selectedAccount: account }) });
    return account;
  }

  /** Loads the account's balance, and the broker's prices for the picks. */
  private async prepare(chosen: AccountModel, picks: readonly BuildPickModel[]) {
    const account = await this.refreshAccount(chosen);
    const { ids, snapshots } = await this.orders.quote(picks);
    const costs = helpers.snapshotPricesByPick(snapshots.filter(helpers.isCost), ids);
    this.showPrices(costs);
    const prices = helpers.snapshotPricesByPick(snapshots, ids);
    return { account, ids, prices, picks: helpers.pricedAnew(picks, costs) };
  }
}

import { CoreL10n } from '~/core/generated/l10n';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import type { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import type { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { withoutNoise } from '~/platform/numbers';
import { isUnknown } from '~/platform/record';
import { quotedIn } from '~/trading_app/modules/market/domain/order_rules';
import type {
  AllocatePortfolioResponseModel,
  BuildPickModel,
} from '~/trading_app/quenna_invest/modules/market/forecasts/data/models/kestor_models';
import { ForecastResearchHelpers } from '~/trading_app/quenna_invest/modules/market/forecasts/presentation/research/forecast_research_helpers';

type Picks = readonly BuildPickModel[];

/** Shares by ticker. */
export type Quantities = ReadonlyMap<string, number>;

const plain = (text: string | null) => text?.trim().toUpperCase();

/** The rules by which a portfolio becomes orders. */
export const ForecastsBasketHelpers = {
  /** Only accounts in dollars: prices are in dollars, and money in another currency would count as dollars. */
  visiblePortfolioAccounts: (accounts: readonly AccountModel[], hidesZero: boolean): readonly AccountModel[] =>
    accounts.filter(
      (account) => account.currency === 'USD' && !isUnknown(account, 'status') && !(hidesZero && account.value === 0),
    ),

  /** Sends each `side` as the provider told it. */
  allocateRequest: (picks: Picks, budget: number) => ({
    budget: Math.round(budget * 100) / 100,
    positions: picks.map(({ symbol, side }) => ({ symbol, side })),
  }),

  /** One share of each. */
  fallbackQuantities: (picks: Picks): Quantities => new Map(picks.map(({ symbol }) => [symbol, 1])),

  quantitiesFromAllocate: ({ rows }: AllocatePortfolioResponseModel): Quantities =>
    new Map(rows.map(({ symbol, shares }) => [symbol, Math.trunc(shares)])),

  quantityFor: (quantities: Quantities, symbol: string): number => quantities.get(symbol) ?? 0,

  totalShares: (quantities: Quantities): number => [...quantities.values()].reduce((sum, shares) => sum + shares, 0),

  totalAmount: (picks: Picks, quantities: Quantities): number =>
    withoutNoise(picks.reduce((sum, { symbol, facts }) => sum + facts.price * (quantities.get(symbol) ?? 0), 0)),

  hasInsufficientFunds: (account: AccountModel | null, picks: Picks, quantities: Quantities): boolean =>
    account !== null && ForecastsBasketHelpers.totalAmount(picks, quantities) > account.moneyIn('USD'),

  /** The broker's instrument for the provider's ticker. A match of its code on the market comes first. */
  matchSymbol(symbols: readonly SymbolModel[], ticker: string): SymbolModel | null {
    const wanted = plain(ticker);
    if (!wanted) return null;
    const passes: ((symbol: SymbolModel) => boolean)[] = [
      ({ marketCode }) => plain(marketCode) === wanted,
      ({ id }) => plain(id) === wanted,
      ({ symbol }) => plain(symbol) === wanted,
      ({ id }) => plain(id)?.endsWith(`:${wanted}`) === true,
    ];
    return passes.map((isMatch) => symbols.find(isMatch)).find((found) => found !== undefined) ?? null;
  },

  /**
   * Whether a price is what one piece costs in dollars. That of a bond, and perhaps of an unknown kind, is in percent:
   * their cost comes from the research.
   */
  isCost: (snapshot: SymbolSnapshotModel): boolean =>
    quotedIn(snapshot.symbolType) === null &&
    !isUnknown(snapshot, 'symbolType') &&
    (snapshot.currency ?? 'USD') === 'USD',

  /** Prices by ticker. `ids` has the broker's `id` for each ticker. */
  snapshotPricesByPick(
    snapshots: readonly SymbolSnapshotModel[],
    ids: ReadonlyMap<string, string>,
  ): ReadonlyMap<string, number> {
    const prices = new Map<string, number>();
    for (const [ticker, id] of ids) {
      const found = snapshots.find(({ symbol, marketCode }) => symbol === id || plain(marketCode) === plain(ticker));
      if (found?.price && found.price > 0) prices.set(ticker, found.price);
    }
    return prices;
  },

  /** Replaces the prices of the picks, which are those of the day on which the portfolio was made. */
  pricedAnew: (picks: Picks, prices: ReadonlyMap<string, number>): Picks =>
    picks.map((pick) => {
      const price = prices.get(pick.symbol) ?? 0;
      return price > 0 ? pick.copyWith({ facts: pick.facts.copyWith({ price }) }) : pick;
    }),

  formatMoney: (dollars: number): string => ForecastResearchHelpers.formatPriceValue(dollars, 'USD'),

  accountDisplayName(account: AccountModel): string {
    const { urgent, stock, brokerageAccount } = CoreL10n.current;
    const kind = account.isForts ? urgent : account.isMoex ? stock : brokerageAccount;
    return `${kind} ${account.account?.trim() ?? ''}`.trim();
  },
};

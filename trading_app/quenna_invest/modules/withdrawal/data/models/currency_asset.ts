import { boolean, real, text } from '~/platform/fields';
import { record } from '~/platform/record';

/** A holding of a portfolio as the money operations see it. */
export class CurrencyAsset extends record('CurrencyAsset', {
  /** For money the code of its currency, such as "USD". */
  symbol: text('symbol'),
  exchange: text('exchange'),
  volume: real('volume'),
  percentageChangeProfit: real('percentageChangeProfit'),
  averagePrice: real('averagePrice'),
  currentPrice: real('currentPrice'),
  quantity: real('quantity'),
  lotSize: real('lotSize'),
  currency: text('currency'),
  isCurrency: boolean('isCurrency'),
}) {
  get isUsd(): boolean {
    return this.symbol?.toUpperCase() === 'USD';
  }

  get isAmd(): boolean {
    return this.symbol?.toUpperCase() === 'AMD';
  }

  /** The code that clients read. */
  get code(): string {
    return this.symbol ?? this.currency ?? '';
  }
}

interface MoneyChoice {
  readonly currencies: readonly CurrencyAsset[];
  readonly currency: CurrencyAsset | null;
  readonly amount: number | null;
}

/**
 * The currencies of an account, and the chosen one: the same as before, or else US dollars. The amount typed for euros
 * goes with them, since it would go out in dollars. A quiet reload keeps both, even where the chosen one is missing.
 */
export function moneyAmong(
  assets: readonly CurrencyAsset[],
  { currencies: known, currency: chosen, amount }: MoneyChoice,
  isQuiet = false,
): MoneyChoice {
  const currencies = assets.filter(({ isCurrency }) => isCurrency);
  if (isQuiet && (chosen !== null || known.length > 0)) return { currencies, currency: chosen, amount };
  const same = currencies.find(({ symbol }) => symbol === chosen?.symbol);
  const currency = same ?? currencies.find(({ isUsd }) => isUsd) ?? currencies[0] ?? null;
  return { currencies, currency, amount: currency?.symbol === chosen?.symbol ? amount : null };
}

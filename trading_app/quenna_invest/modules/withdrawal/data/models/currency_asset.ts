import { boolean, real, text } from '~/platform/fields';
import { record } from '~/platform/record';

/** A holding of a portfolio as the money operations see it. */
export class CurrencyAsset extends record('CurrencyAsset', {
  /** Of money its currency, as in "USD". */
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

  /** As the client reads it. */
  get code(): string {
    return this.symbol ?? this.currency ?? '';
  }
}

interface MoneyChoice {
  readonly currencies: readonly CurrencyAsset[];
  readonly currency: CurrencyAsset | null;
}

/**
 * The currencies of an account. The same as before stays chosen if it has that, or else US dollars are. Where they come
 * anew under the client's hand nothing is chosen instead: as many dollars as euros would go out.
 */
export function moneyAmong(
  assets: readonly CurrencyAsset[],
  { currencies: known, currency: chosen }: MoneyChoice,
  isQuiet = false,
): MoneyChoice {
  const currencies = assets.filter(({ isCurrency }) => isCurrency);
  const same = currencies.find(({ symbol }) => symbol === chosen?.symbol);
  const usual = currencies.find(({ isUsd }) => isUsd) ?? currencies[0] ?? null;
  return { currencies, currency: same ?? (isQuiet && known.length > 0 ? null : usual) };
}

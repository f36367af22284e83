import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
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

/** How much of a currency is among an account's positions. */
export function sharesOf({ positions }: AccountModel, { symbol }: CurrencyAsset): number {
  return positions?.find((held) => held.symbol === symbol)?.shares ?? 0;
}

interface MoneyChoice {
  readonly currencies: readonly CurrencyAsset[];
  readonly currency: CurrencyAsset | null;
}

/** The money among an account's holdings. The same currency as before stays chosen, or else US dollars are. */
export function moneyAmong(assets: readonly CurrencyAsset[], chosen: CurrencyAsset | null): MoneyChoice {
  const currencies = assets.filter(({ isCurrency }) => isCurrency);
  const same = chosen && currencies.find(({ symbol }) => symbol === chosen.symbol);
  return { currencies, currency: same ?? currencies.find(({ isUsd }) => isUsd) ?? chosen };
}

/** What one account has of a currency says nothing about the next. */
export function withoutAmounts({ currencies, currency }: MoneyChoice): MoneyChoice {
  const alone = ({ symbol, currency }: CurrencyAsset) => new CurrencyAsset({ symbol, currency });
  return { currencies: currencies.map(alone), currency: currency && alone(currency) };
}

import type { ConversionCurrencyPairModel } from '~/trading_app/quenna_invest/modules/convert/data/models/conversion_currencies_model';
import type { CurrencyRateModel } from '~/trading_app/quenna_invest/modules/convert/data/models/currency_rate_model';
import { CurrencyAsset } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/currency_asset';

const isSame = (one: string | null, other: string) => one?.toUpperCase() === other.toUpperCase();

/** Which currencies a client can convert, and how much they get for them. */
export const ConversionHelpers = {
  /** A currency of which nothing but its code is known. */
  currencyFromSymbol: (code: string) => new CurrencyAsset({ symbol: code, currency: code }),

  /** The client's money that the bank buys. */
  availableFromCurrencies(
    assets: readonly CurrencyAsset[],
    pairs: readonly ConversionCurrencyPairModel[],
  ): readonly CurrencyAsset[] {
    return assets.filter(
      ({ isCurrency, symbol }) => isCurrency && pairs.some(({ sellCurrency }) => isSame(symbol, sellCurrency)),
    );
  },

  /** The currencies that the bank sells for `soldCode`. */
  availableToCurrencies(
    pairs: readonly ConversionCurrencyPairModel[],
    soldCode: string | null,
  ): readonly CurrencyAsset[] {
    const fitting = pairs.filter(({ sellCurrency }) => isSame(soldCode, sellCurrency));
    const codes = new Set(fitting.map(({ buyCurrency }) => buyCurrency.toUpperCase()));
    codes.delete(soldCode?.toUpperCase() ?? '');
    return [...codes].map(ConversionHelpers.currencyFromSymbol);
  },

  /** Converts through the dram, in which the bank names all its rates. 0 where a rate is missing. */
  convertAmount(from: string, rates: readonly CurrencyRateModel[], to: string, amount: number): number {
    if (isSame(from, to)) return amount;
    const rateOf = (code: string) => rates.find(({ isoCode }) => isSame(isoCode, code));
    const drams = isSame(from, 'AMD') ? amount : amount * (rateOf(from)?.buy ?? 0);
    if (isSame(to, 'AMD')) return drams;
    const { sell = null } = rateOf(to) ?? {};
    return sell ? drams / sell : 0;
  },
};

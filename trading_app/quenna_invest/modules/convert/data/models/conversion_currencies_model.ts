import { list, text } from '~/platform/fields';
import { record } from '~/platform/record';

/** A direction in which the bank converts. */
export class ConversionCurrencyPairModel extends record('ConversionCurrencyPairModel', {
  sellCurrency: text('sellCurrency').required(),
  buyCurrency: text('buyCurrency').required(),
}) {}

export class ConversionCurrenciesModel extends record('ConversionCurrenciesModel', {
  currencies: list('currencies', text()).or([]),
  pairs: list('pairs', ConversionCurrencyPairModel).or([]),
}) {}

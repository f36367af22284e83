import { list, number, text } from '~/platform/fields';
import { record } from '~/platform/record';

/** What the bank pays and asks for one unit of a currency, in Armenian drams. */
export class CurrencyRateModel extends record('CurrencyRateModel', {
  isoCode: text('isoCode').required(),
  buy: number('buy'),
  sell: number('sell'),
}) {}

export class CurrencyRateList extends record('CurrencyRateList', {
  currencyList: list('currencyList', CurrencyRateModel).or([]),
}) {}

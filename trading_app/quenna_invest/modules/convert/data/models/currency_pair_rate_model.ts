import { real, text } from '~/platform/fields';
import { record } from '~/platform/record';

export class CurrencyPairRateModel extends record('CurrencyPairRateModel', {
  sellCurrency: text('sellCurrency'),
  buyCurrency: text('buyCurrency'),
  /** What one unit of the sold currency gives of the bought one. */
  rate: real('rate'),
  inverseRate: real('inverseRate'),
}) {}

import { expect, it } from 'vitest';
import { CurrencyRateModel } from '~/trading_app/quenna_invest/modules/convert/data/models/currency_rate_model';
import { ConversionHelpers } from './conversion_helpers';

const rates = [
  new CurrencyRateModel({ isoCode: 'USD', buy: 400, sell: 500 }),
  new CurrencyRateModel({ isoCode: 'EUR', buy: 450, sell: 0 }),
];

it.each([
  ['usd', 'AMD', 10, 4000],
  ['AMD', 'USD', 1000, 2],
  ['EUR', 'USD', 10, 9],
  ['USD', 'EUR', 10, 0],
  ['RUB', 'USD', 10, 0],
  ['RUB', 'rub', 10, 10],
])('converts %s into %s: %j → %j', (from, to, amount, result) => {
  expect(ConversionHelpers.convertAmount(from, rates, to, amount)).toBe(result);
});

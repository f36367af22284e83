import { expect, it } from 'vitest';
import { PriceAlertModel } from '~/core/src/common/data/models/price_alert/price_alert_model';
import { percentOf, titleOf } from './price_alert_texts';

it.each([
  [{ priceChangePct: 4.5, price: 1, createPrice: 1 }, '5'],
  [{ priceChangePct: -4.5 }, '-5'],
  [{ priceChangePct: -0.4 }, '0'],
  [{ price: 104.5, createPrice: 100 }, '5'],
  [{ price: 110, createPrice: 0 }, '0'],
  [{ createPrice: 100 }, '0'],
])('tells how far %o goes', (alert, text) => {
  expect(`${percentOf(new PriceAlertModel(alert))}`).toBe(text);
});

it.each([
  ['Apple Orchards ', 'XNAS:APOR', 'Apple Orchards (APOR)'],
  ['APOR', 'XNAS:APOR', 'APOR'],
  [null, 'APOR', 'APOR'],
  ['Apple Orchards', null, 'Apple Orchards'],
])('names %s and %s', (symbolName, symbol, title) => {
  expect(titleOf(new PriceAlertModel({ symbolName, symbol }))).toBe(title);
});

import { afterEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { PriceAlertModel } from '~/core/src/common/data/models/price_alert/price_alert_model';
import { DateTime } from '~/platform/date_time';
import { dayOf, percentOf, titleOf } from './price_alert_texts';

afterEach(() => vi.useRealTimers());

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

it('tells yesterday from other days on the first of a month, too', async () => {
  vi.useFakeTimers({ now: new Date(2026, 2, 1, 9) });
  await CoreL10n.load('en');
  const days = [DateTime.local(2026, 3, 1), DateTime.local(2026, 2, 28, 18), DateTime.local(2026, 2, 27)];
  expect(days.map(dayOf)).toEqual(['Today', 'Yesterday', '27 February']);
});

import { afterEach, beforeAll, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { DateTime } from '~/platform/date_time';
import { XGraphPeriod } from '~/trading_app/core/common/enums/graph_period';
import { isUsMarketOpen } from '~/trading_app/util/us_market_util';
import { XDateTimeRange } from './date_time_range_extension';

beforeAll(() => CoreL10n.load('ru'));
afterEach(() => void vi.useRealTimers());

it.each([
  [DateTime.local(2024, 12, 28), DateTime.local(2025, 1, 3), '28.12.2024 - 03.01.2025'],
  [DateTime.local(2024, 3, 5), DateTime.local(2024, 3, 20), 'с 5 по 20 марта'],
  [DateTime.local(2024, 5, 28), DateTime.local(2024, 6, 4), 'от 28 мая до 4 июня'],
])('names the range from %s to %s', (start, end, label) => {
  expect(XDateTimeRange.label({ start, end })).toBe(label);
});

it('counts the periods of a chart back by the calendar', () => {
  vi.useFakeTimers({ now: new Date(2025, 2, 31, 15) });
  const dates = (['oneMonth', 'threeMonth', 'oneYear', 'all'] as const).map((period) => XGraphPeriod.getDate(period));
  expect(dates.map((date) => date.toIso().slice(0, 10))).toEqual([
    '2025-03-03',
    '2024-12-31',
    '2024-03-31',
    '2022-03-31',
  ]);
});

it.each([
  ['2025-07-07T13:29Z', false],
  ['2025-07-07T13:30Z', true],
  ['2025-07-07T20:00Z', false],
  ['2025-01-06T14:29Z', false],
  ['2025-01-06T14:30Z', true],
  ['2025-03-10T13:30Z', true],
  ['2025-11-03T13:30Z', false],
  ['2025-07-05T14:00Z', false],
])('knows whether the US market is open at %s', (instant, isOpen) => {
  vi.useFakeTimers({ now: new Date(instant) });
  expect(isUsMarketOpen()).toBe(isOpen);
});

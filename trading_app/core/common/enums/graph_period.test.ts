import { afterEach, expect, it, vi } from 'vitest';
import { XGraphPeriod } from './graph_period';

afterEach(() => vi.useRealTimers());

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

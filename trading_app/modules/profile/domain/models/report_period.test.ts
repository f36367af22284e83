import { afterEach, expect, it, vi } from 'vitest';
import { getRange, type ReportPeriodEnum } from './report_period';

afterEach(() => vi.useRealTimers());

it.each<[ReportPeriodEnum, string, string]>([
  ['day', '2023-03-31T10:15', '2023-03-31 10:15'],
  ['week', '2023-03-31T10:15', '2023-03-24 10:15'],
  ['week', '2023-01-05T10:15', '2022-12-29 10:15'],
  ['month', '2023-03-31T10:15', '2023-03-03 10:15'],
  ['month', '2023-01-05T10:15', '2022-12-05 10:15'],
  ['quarter', '2023-03-31T10:15', '2022-12-31 10:15'],
  ['year', '2024-02-29T10:15', '2023-03-01 10:15'],
])('counts a %s back from %s to %s', (period, now, start) => {
  vi.useFakeTimers({ now: new Date(now) });
  expect(`${getRange(period)?.start}`).toMatch(start);
});

import { afterEach, expect, it, vi } from 'vitest';
import { DateTime } from '~/platform/date_time';
import { groupByDay } from './group_by_day';

afterEach(() => vi.unstubAllEnvs());

it('groups all items of a day where the first of them stands', () => {
  const times = ['2020-03-02T09:05:00', '2020-03-01T23:59:00', '', '2020-03-02T00:00:00'];
  expect([...groupByDay(times, DateTime.tryParse)]).toEqual([
    ['2020-3-2', [times[0], times[3]]],
    ['2020-3-1', [times[1]]],
    ['', ['']],
  ]);
});

it("goes by the user's own days", () => {
  vi.stubEnv('TZ', 'Asia/Yerevan');
  const trades = ['2020-03-01T19:59:00Z', '2020-03-01T20:00:00Z'];
  expect([...groupByDay(trades, DateTime.tryParse).keys()]).toEqual(['2020-3-1', '2020-3-2']);
});

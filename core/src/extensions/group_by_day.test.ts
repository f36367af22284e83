import { afterEach, beforeAll, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { DateTime } from '~/platform/date_time';
import { groupByDay } from './group_by_day';

beforeAll(() => CoreL10n.load('en'));
afterEach(() => vi.unstubAllEnvs());

it('gathers a day where it first comes', () => {
  const times = ['2020-03-02T09:05:00', '2020-03-01T23:59:00', '', '2020-03-02T00:00:00'];
  expect([...groupByDay(times, DateTime.tryParse)]).toEqual([
    ['2 March 2020', [times[0], times[3]]],
    ['1 March 2020', [times[1]]],
    ['', ['']],
  ]);
});

it("goes by the user's own days", () => {
  vi.stubEnv('TZ', 'Asia/Yerevan');
  const trades = ['2020-03-01T19:59:00Z', '2020-03-01T20:00:00Z'];
  expect([...groupByDay(trades, DateTime.tryParse).keys()]).toEqual(['1 March 2020', '2 March 2020']);
});

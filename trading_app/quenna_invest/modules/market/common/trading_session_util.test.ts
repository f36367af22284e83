import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { TradingPeriodModel } from '~/core/src/common/data/models/symbol/symbol';
import { serverClock } from '~/core/src/common/data/network/server_clock';
import { DateTime } from '~/platform/date_time';
import { buildTradingSessionStartMessage } from './trading_session_util';

const at = (day: number, hour: number) => DateTime.local(2026, 3, day, hour).toUtc();
const period = (start: DateTime | null, finish: DateTime | null) => new TradingPeriodModel({ start, finish });

beforeEach(async () => {
  await CoreL10n.load('en');
  vi.useFakeTimers({ now: new Date(2026, 2, 2, 9) });
});

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

it.each([
  ['a session is under way', [period(at(2, 8), at(2, 10)), period(at(2, 10), at(2, 18))], ''],
  ['all are over', [period(at(1, 8), at(1, 18)), period(at(2, 8), null)], ''],
  [
    'several are ahead',
    [period(at(3, 10), null), period(at(3, 9), at(3, 18))],
    'Trading for this instrument will begin at 09:00\n3 Mar',
  ],
  ['none is known', [period(null, at(3, 18))], ''],
])('when %s', (_case, periods, message) => {
  expect(buildTradingSessionStartMessage(periods)).toBe(message);
});

it('knows a session that is under way also on a phone that is a day behind', () => {
  vi.spyOn(serverClock, 'now').mockReturnValue(at(3, 9));
  expect(buildTradingSessionStartMessage([period(at(3, 8), at(3, 18))])).toBe('');
});

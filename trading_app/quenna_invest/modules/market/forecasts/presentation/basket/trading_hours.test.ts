import { beforeEach, expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { formatTradingCountdown, untilTradingOpens } from './trading_hours';

beforeEach(() => CoreL10n.load('en'));

it.each([
  ['Friday evening', '2026-05-08T22:44:59Z', 'open'],
  ['Friday night', '2026-05-08T22:45:00Z', '54 h 15 min'],
  ['Saturday', '2026-05-09T12:00:00Z', '41 h'],
  ['Sunday night', '2026-05-10T21:00:00Z', '8 h'],
  ['Tuesday before it opens', '2026-05-12T04:59:30Z', '1 min'],
  ['Tuesday', '2026-05-12T05:00:00Z', 'open'],
])('tells on %s when baskets can be bought', (_when, now, expected) => {
  const wait = untilTradingOpens(Date.parse(now));
  expect(wait === 0 ? 'open' : formatTradingCountdown(wait)).toBe(expected);
});

import { afterEach, expect, it, vi } from 'vitest';
import { DateTime } from '~/platform/date_time';
import type { ReportPeriod } from '~/trading_app/modules/profile/domain/models/report_period';
import { AccountStatementPeriod } from './account_statement_period';

// Not before each test: the table below has local times.
vi.stubEnv('TZ', 'Europe/Berlin');
afterEach(() => void vi.useRealTimers());

const day = (text: string) => DateTime.parse(text);
const custom = (start: string, end: string): ReportPeriod => ({
  period: 'custom',
  range: { start: day(start), end: day(end) },
});

it.each<[latest: string, period: ReportPeriod, covered: string | null]>([
  ['2026-03-09', { period: 'week' }, '2026-03-02 2026-03-09'],
  // Summer time begins in this week.
  ['2027-03-31', { period: 'week' }, '2027-03-24 2027-03-31'],
  ['2026-03-31', { period: 'month' }, '2026-03-03 2026-03-31'],
  ['2026-01-15', { period: 'month' }, '2025-12-15 2026-01-15'],
  ['2026-05-31', { period: 'quarter' }, '2026-03-03 2026-05-31'],
  ['2028-02-29', { period: 'year' }, '2027-03-01 2028-02-29'],
  ['2026-03-15', custom('2026-03-10T18:00:00', '2026-03-20'), '2026-03-10 2026-03-15'],
  ['2026-03-15', custom('2026-03-18', '2026-03-20'), '2026-03-15 2026-03-15'],
  ['2026-03-15', { period: 'custom' }, null],
])('up to %s, %j covers %s', (latest, period, covered) => {
  vi.useFakeTimers({ now: Date.parse(latest) + 86_400_000 });
  const range = AccountStatementPeriod.resolve(period);
  expect(range && `${range.start} ${range.end}`.replaceAll(' 00:00:00.000', '')).toBe(covered);
});

import { serverClock } from '~/core/src/common/data/network/server_clock';

const HOUR = 3_600_000;
const OPENING = 9 * 60 + 30;
const CLOSING = 16 * 60;

function nthSundayOfMonthUtc(year: number, month: number, n: number): number {
  const firstWeekday = new Date(Date.UTC(year, month - 1, 1)).getUTCDay();
  return Date.UTC(year, month - 1, 1 + ((7 - firstWeekday) % 7) + (n - 1) * 7);
}

function isUsEasternDaylightSaving(instant: Date): boolean {
  const year = instant.getUTCFullYear();
  const start = nthSundayOfMonthUtc(year, 3, 2) + 7 * HOUR;
  const end = nthSundayOfMonthUtc(year, 11, 1) + 6 * HOUR;
  return instant.getTime() >= start && instant.getTime() < end;
}

/** Whether the regular session of the US stock market is open. Knows no holidays. */
export function isUsMarketOpen(): boolean {
  const now = new Date(serverClock.now().millisecondsSinceEpoch);
  const eastern = new Date(now.getTime() - (isUsEasternDaylightSaving(now) ? 4 : 5) * HOUR);
  const weekday = eastern.getUTCDay();
  const minute = eastern.getUTCHours() * 60 + eastern.getUTCMinutes();
  return weekday !== 0 && weekday !== 6 && minute >= OPENING && minute < CLOSING;
}

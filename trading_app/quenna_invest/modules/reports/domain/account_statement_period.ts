import { serverClock } from '~/core/src/common/data/network/server_clock';
import type { DateRange } from '~/core/src/common/presentation/calendar/calendar_bottom_sheet';
import { DateTime } from '~/platform/date_time';
import type { ReportPeriod } from '~/trading_app/modules/profile/domain/models/report_period';

/** The start of the day of a date, but no later than `latest`. */
function dayUpTo(latest: DateTime, { year, month, day }: DateTime): DateTime {
  const date = DateTime.local(year, month, day);
  return date > latest ? latest : date;
}

/** Which days an account statement covers. */
export const AccountStatementPeriod = {
  /** The latest day that a statement may cover: the one before today in UTC. */
  get maxDate(): DateTime {
    const { year, month, day } = serverClock.now().toUtc();
    return DateTime.local(year, month, day - 1);
  },

  /** Null for a custom period without a range. A month before 31 March is 3 March. */
  resolve({ period, range }: ReportPeriod): DateRange | null {
    const end = AccountStatementPeriod.maxDate;
    const { year, month, day } = end;
    if (period === 'custom') return range ? { start: dayUpTo(end, range.start), end: dayUpTo(end, range.end) } : null;
    if (period === 'month' && range) return range;
    const starts = {
      day: end,
      week: end.plusDays(-7),
      month: DateTime.local(year, month - 1, day),
      quarter: DateTime.local(year, month - 3, day),
      year: DateTime.local(year - 1, month, day),
    };
    return { start: starts[period], end };
  },
};

import type { DateRange } from '~/core/src/common/presentation/calendar/calendar_bottom_sheet';
import { DateTime } from '~/platform/date_time';

export type ReportPeriodEnum = 'day' | 'week' | 'month' | 'quarter' | 'year' | 'custom';

export interface ReportPeriod {
  readonly period: ReportPeriodEnum;
  /** The month of a monthly report, or what the client chose for a custom period. */
  readonly range?: DateRange | null;
}

/** The period that ends now; null for a custom one. A month before 31 March is 3 March. */
export function getRange(period: ReportPeriodEnum): DateRange | null {
  const now = DateTime.now();
  const since = (year: number, month: number, day: number) => ({
    start: DateTime.local(year, month, day, now.hour, now.minute, now.second, now.millisecond),
    end: now,
  });
  const { year, month, day } = now;
  return {
    day: { start: now, end: now },
    week: since(year, month, day - 7),
    month: since(year, month - 1, day),
    quarter: since(year, month - 3, day),
    year: since(year - 1, month, day),
    custom: null,
  }[period];
}

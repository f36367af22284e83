import { DateTime } from '~/platform/date_time';
import { list, text } from '~/platform/fields';
import { record } from '~/platform/record';

const COMPACT_DATE = /^(\d{4})(\d{2})?(\d{2})?$/;

function parseCompact(date: string): DateTime {
  const [, year, month = 1, day = 1] = COMPACT_DATE.exec(date) ?? [];
  if (year === undefined) throw new TypeError(`Unsupported date format: ${date}`);
  return DateTime.local(Number(year), Number(month), Number(day));
}

/** The periods for which the partner broker has reports: "2024", "202403" or "20240301". */
export class ReportDates extends record('ReportDates', {
  list: list('list', text()).or([]),
}) {
  /** The first day of every period. */
  get formatToDateTime(): readonly DateTime[] {
    return ReportDates.fromListToDate(this.list);
  }

  static fromListToDate(dates: readonly string[]): readonly DateTime[] {
    return dates.map(parseCompact);
  }
}

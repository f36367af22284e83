import { CoreL10n } from '~/core/generated/l10n';
import { serverClock } from '~/core/src/common/data/network/server_clock';
import type { DateTime } from '~/platform/date_time';
import { formatDate } from '~/platform/formats';

const isThisYear = (date: DateTime) => date.year === serverClock.now().year;

/**
 * How dates read in lists, on charts and in requests. Months and days are named in the application's language, and
 * "today" is the broker's: the phone may be a day ahead.
 */
export const XDateTime = {
  formatToBackend: (date: DateTime): string => XDateTime.formatDate(date, 'yyyy-MM-dd'),

  formatDate: (date: DateTime, format = 'dd.MM.yyyy'): string => formatDate(date, format, CoreL10n.locale),

  formatValidTill: (date: DateTime): string => XDateTime.formatDate(date, 'dd.MM.yyyy HH:mm'),

  strongMonthYear: (date: DateTime): string => XDateTime.formatDate(date, 'LLLL yyyy'),

  /** A label on the axis of a chart. */
  graphFormatDate: (date: DateTime): string => XDateTime.formatDate(date, isThisYear(date) ? 'dd.MM' : 'dd.MM.yyyy'),

  /** The heading above the items of one day. */
  groupFormat: (date: DateTime): string =>
    XDateTime.timePointer(date) ?? XDateTime.formatDate(date, isThisYear(date) ? 'd MMMM' : 'd MMMM yyyy'),

  /** Today, yesterday or tomorrow. */
  timePointer(date: DateTime): string | null {
    const { today, yesterday, tomorrow } = CoreL10n.current;
    const days = [yesterday, today, tomorrow];
    return days.find((_, index) => XDateTime.isSameDayAs(date, serverClock.now().plusDays(index - 1))) ?? null;
  },

  /** A day with its time, in the phone's time zone: "Today, 09:30". */
  todayFormat(moment: DateTime): string {
    const { today, yesterday } = CoreL10n.current;
    const date = moment.toLocal();
    const time = XDateTime.formatDate(date, 'HH:mm');
    if (XDateTime.isToday(date)) return `${today}, ${time}`;
    if (XDateTime.isYesterday(date)) return `${yesterday}, ${time}`;
    return XDateTime.formatDate(date, 'dd MMMM, HH:mm');
  },

  isToday: (date: DateTime): boolean => XDateTime.isSameDayAs(date, serverClock.now()),

  isYesterday: (date: DateTime): boolean => XDateTime.isSameDayAs(date, serverClock.now().plusDays(-1)),

  isSameMonthAs: (date: DateTime, other: DateTime): boolean => date.year === other.year && date.month === other.month,

  isSameDayAs: (date: DateTime, other: DateTime): boolean =>
    XDateTime.isSameMonthAs(date, other) && date.day === other.day,
};

import { CoreL10n } from '~/core/generated/l10n';
import type { DateRange } from '~/core/src/common/presentation/calendar/calendar_bottom_sheet';
import type { DateTime } from '~/platform/date_time';
import { formatDate } from '~/platform/formats';

const numericPatterns = { ru: 'dd.MM.y', en: 'M/d/y', hy: 'dd.MM.y' };

export const XDateTimeRange = {
  /** "с 5 по 20 марта", "от 28 мая до 4 июня", "28.12.2024 - 03.01.2025" */
  label({ start, end }: DateRange): string {
    const { current, locale } = CoreL10n;
    const write = (date: DateTime, pattern: string) => formatDate(date, pattern, locale);
    if (start.year !== end.year) {
      return `${write(start, numericPatterns[locale])} - ${write(end, numericPatterns[locale])}`;
    }
    if (start.month === end.month)
      return current.dateRangeSameMonth(write(start, 'd'), write(end, 'd'), write(end, 'MMMM'));
    return current.rangeFromTo(write(start, 'd MMMM'), write(end, 'd MMMM'));
  },
};

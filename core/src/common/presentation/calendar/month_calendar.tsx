import { DateTime } from '~/platform/date_time';
import { formats } from '~/platform/formats';
import { CalendarHeader } from './calendar_header';
import { DateCell, type DateLook } from './date_cell';
import styles from './month_calendar.module.css';
import { Pager } from './pager';
import { usePages } from './use_pages';

/** The same day some years from now. */
export function yearsFromToday(years: number): DateTime {
  const { year, month, day } = DateTime.now();
  return DateTime.local(year + years, month, day);
}

export function midnight({ year, month, day }: DateTime): DateTime {
  return DateTime.local(year, month, day);
}

function monthsBetween(from: DateTime, to: DateTime): number {
  return (to.year - from.year) * 12 + to.month - from.month;
}

/** The days of whole weeks, from Monday on, in which a month lies. */
function daysAround(month: DateTime): DateTime[] {
  const daysBefore = month.weekday - 1;
  const daysInMonth = DateTime.local(month.year, month.month + 1, 0).day;
  const count = Math.ceil((daysBefore + daysInMonth) / 7) * 7;
  return Array.from({ length: count }, (_, index) => month.plusDays(index - daysBefore));
}

interface MonthCalendarProps {
  minDate: DateTime;
  maxDate: DateTime;
  /** A day of the month to begin with. */
  initialDate: DateTime;
  /** How a day within the bounds is drawn. */
  lookOf: (day: DateTime, isOfOtherMonth: boolean) => DateLook;
  canTap: (day: DateTime) => boolean;
  onTap: (day: DateTime) => void;
}

/** Months to leaf through, with a cell for each day. */
export function MonthCalendar({ minDate, maxDate, initialDate, lookOf, canTap, onTap }: MonthCalendarProps) {
  const [first, last] = [midnight(minDate), midnight(maxDate)];
  const count = monthsBetween(first, last) + 1;
  const pages = usePages(count, Math.min(Math.max(monthsBetween(first, initialDate), 0), count - 1));
  const monthAt = (page: number) => DateTime.local(first.year, first.month + page, 1);

  function cell(day: DateTime, page: number) {
    const ownPage = monthsBetween(first, day);
    const isInBounds = day >= first && day <= last;
    const tap = () => {
      onTap(day);
      if (ownPage !== page) pages.goTo(ownPage);
    };
    const look: DateLook = isInBounds ? lookOf(day, ownPage !== page) : { state: 'disabled' };
    return <DateCell key={`${day}`} date={day} look={look} onTap={isInBounds && canTap(day) ? tap : undefined} />;
  }

  return (
    <div>
      <CalendarHeader focusedDate={monthAt(pages.page)} pages={pages} />
      <div className={styles.weekdays} aria-hidden>
        {formats.ru.shortWeekdays.map((name) => (
          <span key={name}>{name}</span>
        ))}
      </div>
      <Pager pages={pages}>
        {(page) => <div className={styles.month}>{daysAround(monthAt(page)).map((day) => cell(day, page))}</div>}
      </Pager>
    </div>
  );
}

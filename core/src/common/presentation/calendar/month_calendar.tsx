import { useState } from 'react';
import { CoreL10n } from '~/core/generated/l10n';
import { DateTime } from '~/platform/date_time';
import { formats } from '~/platform/formats';
import { GlobalNavigator } from '~/platform/router/global_navigator';
import { CalendarHeader } from './calendar_header';
import { DateCell, type DateLook } from './date_cell';
import styles from './month_calendar.module.css';
import { Pager } from './pager';
import { usePages } from './use_pages';
import { YearList } from './year_list';

/** The same day some years from now, or the last one of its month where that has no such day. */
export function yearsFromToday(years: number): DateTime {
  const { year, month, day } = DateTime.now();
  const date = DateTime.local(year + years, month, day);
  return date.month === month ? date : date.plusDays(-1);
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
  const shown = monthAt(pages.chosen);
  const [isChoosingYear, setChoosingYear] = useState(false);

  function showYear(year: number) {
    pages.goTo(pages.chosen + (year - shown.year) * 12);
    setChoosingYear(false);
    // Days take the place of the years: the second of a double tap would choose one.
    GlobalNavigator.router?.blockTaps();
  }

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
      <CalendarHeader
        focusedDate={shown}
        pages={pages}
        isChoosingYear={isChoosingYear}
        onTitlePressed={() => setChoosingYear(!isChoosingYear)}
      />
      <div className={styles.days}>
        <div inert={isChoosingYear}>
          <div className={styles.weekdays} aria-hidden>
            {formats[CoreL10n.locale].shortWeekdays.map((name) => (
              <span key={name}>{name}</span>
            ))}
          </div>
          <Pager pages={pages}>
            {(page) => <div className={styles.month}>{daysAround(monthAt(page)).map((day) => cell(day, page))}</div>}
          </Pager>
        </div>
        {isChoosingYear && <YearList first={first.year} last={last.year} selected={shown.year} onChosen={showYear} />}
      </div>
    </div>
  );
}

import { useMessages } from '~/core/generated/l10n';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import { XString } from '~/core/src/extensions/string_extension';
import type { DateTime } from '~/platform/date_time';
import styles from './month_calendar.module.css';
import { PageButton } from './pager';
import type { Pages } from './use_pages';

interface CalendarHeaderProps {
  /** A day of the month that is shown. */
  focusedDate: DateTime;
  /** One page for each month. */
  pages: Pages;
}

/** Names the month, and leads to others. */
export function CalendarHeader({ focusedDate, pages }: CalendarHeaderProps) {
  const { previousYear, previousMonth, nextMonth, nextYear } = useMessages();
  return (
    <header className={styles.header}>
      <PageButton pages={pages} by={-12} icon="assets/icons/two_arrow_left.svg" label={previousYear} />
      <PageButton pages={pages} by={-1} icon="assets/icons/one_arrow_left.svg" label={previousMonth} />
      <h2 className={styles.title} aria-live="polite">
        {XString.capitalize(XDateTime.formatDate(focusedDate, 'MMMM yyyy'))}
      </h2>
      <PageButton pages={pages} by={1} icon="assets/icons/one_arrow_right.svg" label={nextMonth} />
      <PageButton pages={pages} by={12} icon="assets/icons/two_arrow_right.svg" label={nextYear} />
    </header>
  );
}

import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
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
  isChoosingYear: boolean;
  /** A tap on the month's name. */
  onTitlePressed: () => void;
}

/** Names the month, and leads to others. */
export function CalendarHeader({ focusedDate, pages, isChoosingYear, onTitlePressed }: CalendarHeaderProps) {
  const { previousYear, previousMonth, nextMonth, nextYear } = useMessages();
  return (
    <header className={styles.header}>
      <PageButton pages={pages} by={-12} icon="assets/icons/two_arrow_left.svg" label={previousYear} />
      <PageButton pages={pages} by={-1} icon="assets/icons/one_arrow_left.svg" label={previousMonth} />
      <h2 className={styles.title} aria-live="polite">
        <button type="button" className={styles.titleButton} aria-expanded={isChoosingYear} onClick={onTitlePressed}>
          {XString.capitalize(XDateTime.strongMonthYear(focusedDate))}
          <Picture
            path="assets/icons/keyboard_arrow_down.svg"
            color="var(--text-tertiary)"
            width="16px"
            height="16px"
          />
        </button>
      </h2>
      <PageButton pages={pages} by={1} icon="assets/icons/one_arrow_right.svg" label={nextMonth} />
      <PageButton pages={pages} by={12} icon="assets/icons/two_arrow_right.svg" label={nextYear} />
    </header>
  );
}

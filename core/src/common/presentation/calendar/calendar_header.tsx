import { useMessages } from '~/core/generated/l10n';
import { AppIconButton } from '~/core/src/common/presentation/buttons/app_icon_button';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import { XString } from '~/core/src/extensions/string_extension';
import type { DateTime } from '~/platform/date_time';
import styles from './month_calendar.module.css';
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
  const button = (icon: string, label: string, months: number) => {
    const isAtEnd = pages.page === (months < 0 ? 0 : pages.count - 1);
    const move = isAtEnd ? undefined : () => pages.move(months);
    return <AppIconButton icon={`assets/icons/${icon}.svg`} label={label} onPressed={move} />;
  };
  return (
    <header className={styles.header}>
      {button('two_arrow_left', previousYear, -12)}
      {button('one_arrow_left', previousMonth, -1)}
      <h2 className={styles.title} aria-live="polite">
        {XString.capitalize(XDateTime.formatDate(focusedDate, 'MMMM yyyy'))}
      </h2>
      {button('one_arrow_right', nextMonth, 1)}
      {button('two_arrow_right', nextYear, 12)}
    </header>
  );
}

import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { AppChipButton } from '~/core/src/common/presentation/buttons/app_chip_button';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import { XString } from '~/core/src/extensions/string_extension';
import { DateTime } from '~/platform/date_time';
import styles from './month_calendar.module.css';
import { PageButton, Pager } from './pager';
import { PeriodSheet } from './period_sheet';
import { usePages } from './use_pages';

interface CalendarMonthBottomSheetProps {
  /** A date in each month to choose from, the oldest first. */
  months: readonly DateTime[];
  selectedDate?: DateTime | null;
  onApply: (month: DateTime) => void;
}

/** Asks for one month, year by year. */
export function CalendarMonthBottomSheet({ months, selectedDate = null, onApply }: CalendarMonthBottomSheetProps) {
  const { previousYear, nextYear } = useMessages();
  const [selected, setSelected] = useState(selectedDate && DateTime.local(selectedDate.year, selectedDate.month, 1));
  const years = [...new Set(months.map(({ year }) => year))];
  const selectedPage = years.indexOf(selected?.year ?? Number.NaN);
  const pages = usePages(years.length, selectedPage === -1 ? years.length - 1 : selectedPage);

  return (
    <PeriodSheet onApply={selected === null ? undefined : () => onApply(selected)}>
      <header className={styles.header}>
        <PageButton pages={pages} by={-1} icon="assets/icons/one_arrow_left.svg" label={previousYear} />
        <h2 className={styles.title} aria-live="polite">
          {years[pages.chosen]}
        </h2>
        <PageButton pages={pages} by={1} icon="assets/icons/one_arrow_right.svg" label={nextYear} />
      </header>
      <Pager pages={pages}>
        {(page) => (
          <div className={styles.chips}>
            {months
              .filter(({ year }) => year === years[page])
              .map((month) => (
                <AppChipButton
                  key={`${month}`}
                  text={XString.capitalize(XDateTime.formatDate(month, 'LLLL'))}
                  isSelected={selected !== null && XDateTime.isSameMonthAs(month, selected)}
                  style={{ font: 'var(--body-default)' }}
                  onPressed={() => setSelected(month)}
                />
              ))}
          </div>
        )}
      </Pager>
    </PeriodSheet>
  );
}

import { useLayoutEffect, useRef } from 'react';
import { AppChipButton } from '~/core/src/common/presentation/buttons/app_chip_button';
import styles from './month_calendar.module.css';

interface YearListProps {
  first: number;
  last: number;
  selected: number;
  onChosen: (year: number) => void;
}

/** The years to choose from, for a month that is far away, such as that of a birth. */
export function YearList({ first, last, selected, onChosen }: YearListProps) {
  const list = useRef<HTMLDivElement>(null);
  useLayoutEffect(
    () => void list.current?.querySelector('[aria-pressed=true]')?.scrollIntoView({ block: 'center' }),
    [],
  );
  return (
    <div ref={list} className={styles.years}>
      {Array.from({ length: last - first + 1 }, (_, index) => first + index).map((year) => (
        <AppChipButton
          key={year}
          text={String(year)}
          isSelected={year === selected}
          style={{ font: 'var(--body-default)' }}
          onPressed={() => onChosen(year)}
        />
      ))}
    </div>
  );
}

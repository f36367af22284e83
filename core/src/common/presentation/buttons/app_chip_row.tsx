import type { PropsWithChildren, ReactNode } from 'react';
import { AppChipButton } from './app_chip_button';
import styles from './app_chip_row.module.css';

/** Chips beside each other. The row scrolls where they don't fit. */
export function ChipRow({ children }: PropsWithChildren) {
  return (
    <div className={styles.row} data-wide>
      {children}
    </div>
  );
}

interface AppChipRowProps<T extends string> {
  values: readonly T[];
  selected: T;
  titleOf: (value: T) => string;
  onSelected: (value: T) => void;
  /** Stands behind the label of the selected one. */
  icon?: ReactNode;
  /** The names by which automated checks find the buttons. */
  idOf?: (value: T) => string;
}

/** Choices, one of which is selected. */
export function AppChipRow<T extends string>({
  values,
  selected,
  titleOf,
  onSelected,
  icon,
  idOf,
}: AppChipRowProps<T>) {
  return (
    <ChipRow>
      {values.map((value) => (
        <AppChipButton
          key={value}
          id={idOf?.(value)}
          text={titleOf(value)}
          isSelected={value === selected}
          icon={value === selected && icon}
          style={{ flexDirection: 'row-reverse' }}
          onPressed={() => onSelected(value)}
        />
      ))}
    </ChipRow>
  );
}

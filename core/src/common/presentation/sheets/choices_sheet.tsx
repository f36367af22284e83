import { Picture } from '~/core/src/common/config/assets/picture';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import styles from './choices_sheet.module.css';
import { showCustomBottomSheet } from './custom_bottom_sheet';

export interface Choice<T> {
  readonly value: T;
  readonly title: string;
  readonly subtitle?: string | null;
}

export const checkMark = (
  <Picture path="assets/icons/check.svg" color="var(--accent-on-container)" width="20px" height="20px" />
);

interface ChoicesOptions<T> {
  title?: string;
  isSelected: (value: T) => boolean;
}

/** Lets the user choose from a list. Answers with nothing when they leave it. */
export function showChoices<T>(
  choices: readonly Choice<T>[],
  { title, isSelected }: ChoicesOptions<T>,
): Promise<T | undefined> {
  return showCustomBottomSheet<T>((close) => (
    <>
      {title && <h2 className={styles.title}>{title}</h2>}
      <DividerColumn indent="calc(20 * var(--w))">
        {choices.map(({ value, title, subtitle }) => (
          <AppLineButton
            key={title}
            title={title}
            titleStyle={isSelected(value) ? { font: 'var(--body-default-strong)' } : undefined}
            subtitles={subtitle && <span className={styles.caption}>{subtitle}</span>}
            icon={isSelected(value) && checkMark}
            isSelected={isSelected(value)}
            backgroundColor="transparent"
            borderRadius={0}
            padding="calc(20 * var(--h)) calc(20 * var(--w))"
            onPressed={() => close(value)}
          />
        ))}
      </DividerColumn>
    </>
  ));
}

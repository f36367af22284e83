import { Picture } from '~/core/src/common/config/assets/picture';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import { showCustomBottomSheet } from '~/core/src/common/presentation/sheets/custom_bottom_sheet';
import styles from './add_bank_details_bottom_sheet.module.css';

interface Choice<T> {
  readonly value: T;
  readonly title: string;
  readonly subtitle?: string | null;
  readonly isSelected: boolean;
}

/** Lets the client choose from a list. Answers with nothing when they leave it. */
export function showChoices<T>(choices: readonly Choice<T>[]): Promise<T | undefined> {
  return showCustomBottomSheet<T>((close) => (
    <DividerColumn indent="calc(20 * var(--w))">
      {choices.map(({ value, title, subtitle, isSelected }) => (
        <AppLineButton
          key={title}
          title={title}
          subtitles={subtitle && <span className={styles.caption}>{subtitle}</span>}
          icon={
            isSelected && (
              <Picture path="assets/icons/check.svg" color="var(--accent-on-container)" width="20px" height="20px" />
            )
          }
          isSelected={isSelected}
          backgroundColor="transparent"
          borderRadius={0}
          onPressed={() => close(value)}
        />
      ))}
    </DividerColumn>
  ));
}

import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import { AppLineButton } from './app_line_button';
import { AppRadioButton } from './app_radio_button';
import styles from './choice_card.module.css';

export interface Choice {
  readonly title: string;
  readonly subtitle?: string;
  /** Stands at the end of the row while it is selected, such as the dates of a period. */
  readonly caption?: string | false;
  readonly isSelected: boolean;
  readonly onPressed: () => void;
}

/** Rows under each other, of which one is chosen. */
export function ChoiceCard({ choices }: { choices: readonly Choice[] }) {
  return (
    <AppCard>
      <DividerColumn>
        {choices.map(({ title, subtitle, caption, isSelected, onPressed }) => (
          <AppLineButton
            key={title}
            leading={<AppRadioButton isSelected={isSelected} />}
            title={title}
            subtitles={subtitle && <span className={styles.subtitle}>{subtitle}</span>}
            icon={isSelected && caption && <span className={styles.caption}>{caption}</span>}
            backgroundColor="transparent"
            isSelected={isSelected}
            onPressed={onPressed}
          />
        ))}
      </DividerColumn>
    </AppCard>
  );
}

import type { ReactNode } from 'react';
import { ButtonWrapper } from '~/core/src/common/presentation/buttons/button_wrapper';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import styles from './support_section_tile.module.css';

interface SupportSectionTileProps {
  title: string;
  /** How many questions the section answers. */
  subtitle: string;
  arrow: ReactNode;
  onTap: () => void;
}

/** One section of the frequently asked questions, among a few in a grid. It fills the room that it is given. */
export function SupportSectionTile({ title, subtitle, arrow, onTap }: SupportSectionTileProps) {
  return (
    <ButtonWrapper className={styles.button} onTap={onTap}>
      <AppCard height="100%" padding="calc(16 * var(--h))">
        <span className={styles.content}>
          <span className={styles.title}>{title}</span>
          <span className={styles.foot}>
            <span className={styles.subtitle}>{subtitle}</span>
            {arrow}
          </span>
        </span>
      </AppCard>
    </ButtonWrapper>
  );
}

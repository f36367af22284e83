import type { PropsWithChildren } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import styles from './period_sheet.module.css';

interface PeriodSheetProps {
  /** What is asked for, where it isn't a period. */
  title?: string | undefined;
  /** Missing until something is chosen. */
  onApply: (() => void) | undefined;
}

/** What the sheets that ask for a period have in common. */
export function PeriodSheet({ title, onApply, children }: PropsWithChildren<PeriodSheetProps>) {
  const { period, apply } = useMessages();
  return (
    <div className={styles.sheet}>
      <h1 className={styles.title}>{title ?? period}</h1>
      {children}
      <footer className={styles.footer}>
        <AppButton text={apply} onPressed={onApply} />
      </footer>
    </div>
  );
}

import { useMessages } from '~/core/generated/l10n';
import { AppTextButton } from '~/core/src/common/presentation/buttons/app_text_button';
import styles from './section_header_with_button.module.css';

interface SectionHeaderWithButtonProps {
  title: string;
  subtitle?: string;
  /** Shows all that the section has. */
  onPressed: () => void;
}

export function SectionHeaderWithButton({ title, subtitle, onPressed }: SectionHeaderWithButtonProps) {
  const { all } = useMessages();
  return (
    <header>
      <div className={styles.row}>
        <h2 className={styles.title}>{title}</h2>
        <AppTextButton text={all} onPressed={onPressed} style={{ marginRight: 'calc(-16 * var(--h))' }} />
      </div>
      {subtitle && <p className={styles.subtitle}>{subtitle}</p>}
    </header>
  );
}

import { useMessages } from '~/core/generated/l10n';
import { ExpandableText } from '~/core/src/common/presentation/layout/expandable_text';
import styles from './asset_tab.module.css';

interface AboutCompanyProps {
  description: string;
  readMoreId: string;
}

export function AboutCompany({ description, readMoreId }: AboutCompanyProps) {
  const { aboutCompany } = useMessages();
  if (description === '') return null;
  return (
    <section>
      <h2 className={styles.heading}>{aboutCompany}</h2>
      <div className={styles.card}>
        <ExpandableText text={description} lines={8} id={readMoreId} />
      </div>
    </section>
  );
}

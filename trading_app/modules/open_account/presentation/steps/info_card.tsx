import { Picture } from '~/core/src/common/config/assets/picture';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import styles from './steps.module.css';

export function InfoCard({ text }: { text: string }) {
  return (
    <AppCard>
      <p className={styles.info}>
        <Picture path="assets/icons/info.svg" color="var(--text-tertiary)" width="24px" height="24px" />
        {text}
      </p>
    </AppCard>
  );
}

import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import styles from './welcome_to_invest_widget.module.css';

export function WelcomeToInvestWidget() {
  const { welcome, threeSimpleStepsToInvesting } = useMessages();
  return (
    <section className={styles.card}>
      <Picture path="assets/illustrations/promo_door.svg" width="calc(80 * var(--w))" height="calc(80 * var(--w))" />
      <p className={styles.welcome}>{welcome}</p>
      <h1 className={styles.title}>{threeSimpleStepsToInvesting}</h1>
    </section>
  );
}

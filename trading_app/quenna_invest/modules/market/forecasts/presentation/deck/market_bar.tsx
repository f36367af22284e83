import { useMessages } from '~/core/generated/l10n';
import styles from './market_bar.module.css';

/** How the markets divide between the answers, in percent. */
export function MarketBar({ yes, no }: { yes: number; no: number }) {
  const messages = useMessages();
  return (
    <div>
      <p className={styles.shares}>
        <span className={styles.yes}>{`${messages.yes} ${yes}%`}</span>
        <span className={styles.no}>{`${messages.no} ${no}%`}</span>
      </p>
      <div className={styles.bar}>
        <span className={styles.part} style={{ width: `${yes}%` }} />
      </div>
    </div>
  );
}

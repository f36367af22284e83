import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import styles from './all_with_market_empty_state.module.css';

/** Stands in place of the topics when the client has agreed with the market on all of them. */
export function AllWithMarketEmptyState() {
  const { velkorForecastsAllWithMarketTitle, velkorForecastsAllWithMarketHint } = useMessages();
  return (
    <div className={styles.card}>
      <span className={styles.sign}>
        <Picture path="assets/icons/stop_icon.svg" color="var(--text-tertiary)" width="24px" height="24px" />
      </span>
      <h2 className={styles.title}>{velkorForecastsAllWithMarketTitle}</h2>
      <p className={styles.hint}>{velkorForecastsAllWithMarketHint}</p>
    </div>
  );
}

import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import styles from './insight_box.module.css';

/** Whether the answer agrees with the market. Prices include that already, so only another view can pay off. */
export function InsightBox({ isWithMarket }: { isWithMarket: boolean }) {
  const messages = useMessages();
  return (
    <div className={`${styles.box} ${isWithMarket ? '' : styles.against}`}>
      <Picture
        path={`assets/icons/${isWithMarket ? 'wave_icon' : 'star_fill'}.svg`}
        color={isWithMarket ? 'var(--text-tertiary)' : 'var(--warning-on-container)'}
        width="20px"
        height="20px"
      />
      <div>
        <p className={styles.title}>
          {isWithMarket ? messages.velkorForecastsWithMarket : messages.velkorForecastsAgainstMarket}
        </p>
        <p className={styles.hint}>
          {isWithMarket ? messages.velkorForecastsWithMarketHint : messages.velkorForecastsAgainstMarketHint}
        </p>
      </div>
    </div>
  );
}

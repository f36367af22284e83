import { useMessages } from '~/core/generated/l10n';
import type { VelkorAssetOrderBookLevelData } from '~/trading_app/quenna_invest/modules/market/asset_details/cubit/order_book_view';
import styles from './asset_order_book_column.module.css';

interface AssetOrderBookColumnProps {
  levels: readonly VelkorAssetOrderBookLevelData[];
  isBid: boolean;
}

/** One side of the order book. Prices stand towards the middle of it, and the bars grow from there. */
export function AssetOrderBookColumn({ levels, isBid }: AssetOrderBookColumnProps) {
  const { price, volume, purchase, sale } = useMessages();
  return (
    <section className={`${styles.column} ${isBid ? styles.bids : styles.asks}`} aria-label={isBid ? purchase : sale}>
      <div className={styles.header}>
        <span>{volume}</span>
        <span>{price}</span>
      </div>
      {levels.map(({ priceText, volumeText, volumeRatio }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: levels have no id, and keep their places
        <div key={index} className={styles.row}>
          <span className={styles.bar} style={{ width: `${100 * Math.min(Math.max(volumeRatio, 0), 1)}%` }} />
          <span>{volumeText}</span>
          <span className={styles.price}>{priceText}</span>
        </div>
      ))}
    </section>
  );
}

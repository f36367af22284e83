import type { ReactNode } from 'react';
import { VelkorSymbolLogo } from '~/trading_app/modules/market/common/velkor_symbol_logo';
import styles from './symbol_summary_card.module.css';

interface SymbolSummaryCardProps {
  image: string | null;
  /** Its first letter replaces a missing logo. */
  symbol: string | null;
  title: string;
  subtitle: string;
  price: string;
  /** Stands under the price. */
  change?: ReactNode;
}

/** The instrument that an idea is about, with what it costs. */
export function SymbolSummaryCard({ image, symbol, title, subtitle, price, change }: SymbolSummaryCardProps) {
  return (
    <div className={styles.card}>
      <VelkorSymbolLogo imageUrl={image} size="calc(48 * var(--h))" borderRadius="12px" name={symbol} />
      <div className={styles.name}>
        <strong>{title}</strong>
        <span className={styles.subtitle}>{subtitle}</span>
      </div>
      <div className={styles.price}>
        <strong>{price}</strong>
        {change}
      </div>
    </div>
  );
}

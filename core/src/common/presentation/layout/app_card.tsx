import type { CSSProperties, PropsWithChildren } from 'react';
import styles from './app_card.module.css';

type AppCardProps = Pick<CSSProperties, 'backgroundColor' | 'borderRadius' | 'height' | 'padding' | 'width'>;

/** A faint background with round corners behind its content. */
export function AppCard({ children, ...style }: PropsWithChildren<AppCardProps>) {
  return (
    <div className={styles.card} style={style}>
      {children}
    </div>
  );
}

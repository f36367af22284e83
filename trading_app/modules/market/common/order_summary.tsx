import type { ReactNode } from 'react';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import styles from './order_summary.module.css';

type Row = readonly [caption: string, value: string | null, trailing?: ReactNode];

/** What the client confirms: captions with their values below, and more at the end of some. */
export function OrderSummary({ rows }: { rows: readonly Row[] }) {
  return (
    <AppCard borderRadius={16}>
      <DividerColumn indent="16px">
        {rows.map(([caption, value, trailing]) => (
          <div key={caption} className={styles.row}>
            <div>
              <p className={styles.caption}>{caption}</p>
              <p>{value ?? '-'}</p>
            </div>
            {trailing && <span className={styles.trailing}>{trailing}</span>}
          </div>
        ))}
      </DividerColumn>
    </AppCard>
  );
}

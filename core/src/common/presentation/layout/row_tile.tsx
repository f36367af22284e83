import type { ReactNode } from 'react';
import styles from './row_tile.module.css';

interface RowTileProps {
  start: ReactNode;
  end: ReactNode;
}

/** Two things at the two ends of a row. */
export function RowTile({ start, end }: RowTileProps) {
  return (
    <div className={styles.row}>
      {start}
      {end}
    </div>
  );
}

RowTile.text = function TextRowTile({ label, value }: { label: string; value: string | null | undefined }) {
  return (
    <RowTile
      start={<span className={styles.label}>{label}</span>}
      end={<span className={styles.value}>{value ?? '-'}</span>}
    />
  );
};

import styles from './column_tile.module.css';

/** A label over its value. */
export function ColumnTile({ label, value }: { label: string; value: string | null | undefined }) {
  return (
    <div className={styles.tile}>
      <span className={styles.label}>{label}</span>
      <span>{value || '-'}</span>
    </div>
  );
}

import styles from './custom_bottom_sheet.module.css';

/** Shows that a sheet can be pulled down. */
export function DragHandlerWidget({ color = 'white' }: { color?: string }) {
  return <span className={styles.handle} style={{ backgroundColor: color }} />;
}

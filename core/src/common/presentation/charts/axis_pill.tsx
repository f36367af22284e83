import styles from './axis_pill.module.css';

/** A value beside a grid line. */
export function AxisPill({ text }: { text: string }) {
  return <span className={styles.pill}>{text}</span>;
}

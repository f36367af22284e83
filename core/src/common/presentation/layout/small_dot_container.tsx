import styles from './small_dot_container.module.css';

/** A dot between two short texts, or one that tells a status by its colour. */
export function SmallDotContainer({ size, color }: { size?: string; color?: string }) {
  return <span className={styles.dot} style={{ width: size, backgroundColor: color }} />;
}

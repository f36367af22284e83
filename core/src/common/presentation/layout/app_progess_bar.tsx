import styles from './app_progess_bar.module.css';

/** `progress` in percent. */
export function AppProgessBar({ progress }: { progress: number }) {
  const filled = Math.min(100, Math.max(0, progress));
  return (
    <div className={styles.track} role="progressbar" aria-valuenow={filled}>
      <div className={styles.fill} style={{ width: `${filled}%` }} />
    </div>
  );
}

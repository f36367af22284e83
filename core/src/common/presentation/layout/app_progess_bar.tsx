import styles from './app_progess_bar.module.css';

interface AppProgessBarProps {
  /** In percent. */
  progress: number;
  color?: string;
}

export function AppProgessBar({ progress, color }: AppProgessBarProps) {
  const filled = Math.min(100, Math.max(0, progress));
  return (
    <div className={styles.track} role="progressbar" aria-valuenow={filled}>
      <div className={styles.fill} style={{ width: `${filled}%`, backgroundColor: color }} />
    </div>
  );
}

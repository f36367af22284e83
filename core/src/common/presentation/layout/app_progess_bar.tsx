import styles from './app_progess_bar.module.css';

interface AppProgessBarProps {
  /** In percent. */
  progress: number;
  color?: string;
}

/** Draws what the text beside it says, so screen readers pass it over. */
export function AppProgessBar({ progress, color }: AppProgessBarProps) {
  const filled = Math.min(100, Math.max(0, progress));
  return (
    <div className={styles.track}>
      <div className={styles.fill} style={{ width: `${filled}%`, backgroundColor: color }} />
    </div>
  );
}

import styles from './app_loader.module.css';

export function AppLoader({ color = 'white' }: { color?: string }) {
  return (
    <span className={styles.loader} style={{ color }}>
      <svg viewBox="0 0 36 36" aria-hidden>
        <circle cx="18" cy="18" r="16" />
      </svg>
    </span>
  );
}

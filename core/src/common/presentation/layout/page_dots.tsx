import styles from './page_dots.module.css';

interface PageDotsProps {
  count: number;
  /** The index of the page that is shown. */
  current: number;
}

/** Tells which of several pages beside each other is shown. */
export function PageDots({ count, current }: PageDotsProps) {
  return (
    <div className={styles.dots} style={{ '--count': count }} aria-hidden>
      <span className={styles.current} style={{ '--front': current, '--rear': current }} />
    </div>
  );
}

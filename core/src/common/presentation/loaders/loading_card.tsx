import styles from './loading_card.module.css';

/** Keeps the room of a card whose content is on the way. */
export function LoadingCard({ height }: { height: string }) {
  return <div className={styles.card} style={{ height }} role="progressbar" />;
}

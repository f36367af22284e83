import { useMessages } from '~/core/generated/l10n';
import styles from './loading_card.module.css';

/** Stands in for a card until its content has loaded. */
export function LoadingCard({ height }: { height: string }) {
  const { waiting } = useMessages();
  return <div className={styles.card} style={{ height }} role="progressbar" aria-label={waiting} />;
}

import styles from './card_link.module.css';

/** Says on a card that reacts to taps as a whole where they lead. */
export function CardLink({ text }: { text: string }) {
  return <span className={styles.link}>{text}</span>;
}

import styles from './card_link.module.css';

/** Looks like a link, but the whole card around it takes the taps. */
export function CardLink({ text }: { text: string }) {
  return <span className={styles.link}>{text}</span>;
}

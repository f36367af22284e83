import styles from './section_caption.module.css';

/** Names what stands below it. */
export function SectionCaption({ text }: { text: string }) {
  return <h2 className={styles.caption}>{text}</h2>;
}

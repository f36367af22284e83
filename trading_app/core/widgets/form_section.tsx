import type { PropsWithChildren } from 'react';
import styles from './form_section.module.css';

/** A part of a form under a title of its own. A child with `data-wide` has the whole width of the page. */
export function FormSection({ title, children }: PropsWithChildren<{ title?: string }>) {
  return (
    <section className={styles.section}>
      {title && <h2 className={styles.title}>{title}</h2>}
      {children}
    </section>
  );
}

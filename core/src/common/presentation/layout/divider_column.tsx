import { Children, type PropsWithChildren } from 'react';
import styles from './divider_column.module.css';

/** Its children under each other, with a line between neighbours. `indent` is the line's distance from the sides. */
export function DividerColumn({ indent, children }: PropsWithChildren<{ indent?: string }>) {
  return (
    <div style={{ '--indent': indent }}>
      {Children.map(children, (child) => child && <div className={styles.item}>{child}</div>)}
    </div>
  );
}

import type { CSSProperties, ReactNode } from 'react';
import styles from './blur_app_bar.module.css';

interface BlurAppBarProps {
  title: string;
  titleStyle?: CSSProperties;
  actions?: ReactNode;
  padding?: string;
}

/** The bar of a tab, with a large title. What scrolls under it is blurred. */
export function BlurAppBar({ title, titleStyle, actions, padding }: BlurAppBarProps) {
  return (
    <header className={styles.bar}>
      <div className={styles.row} style={{ padding }}>
        <h1 className={styles.title} style={titleStyle}>
          {title}
        </h1>
        {actions}
      </div>
    </header>
  );
}

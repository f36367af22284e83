import type { PropsWithChildren, ReactNode } from 'react';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import styles from './auth_page.module.css';

interface AuthPageProps {
  title: ReactNode;
  subtitle?: string;
  /** Stands in place of the back button. */
  leading?: ReactNode;
  /** Stands at the bottom, above the keyboard. */
  action: ReactNode;
  /** Whether the free room is above the title, too. */
  isCentered?: boolean;
}

/** The frame of the pages for signing in and registering, and of those that take a code. */
export function AuthPage({
  title,
  subtitle,
  leading,
  action,
  isCentered = false,
  children,
}: PropsWithChildren<AuthPageProps>) {
  return (
    <div className={styles.page}>
      <DefaultAppBar leading={leading} />
      <div className={`${styles.body} ${isCentered ? styles.centered : ''}`}>
        <h1 className={styles.title}>{title}</h1>
        {subtitle && <p className={styles.subtitle}>{subtitle}</p>}
        <div className={styles.content}>{children}</div>
      </div>
      <footer className={styles.action}>{action}</footer>
    </div>
  );
}

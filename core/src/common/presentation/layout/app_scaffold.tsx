import type { PropsWithChildren, ReactNode } from 'react';
import styles from './app_scaffold.module.css';

interface AppScaffoldProps {
  appBar?: ReactNode;
  /** What the page is for, usually one `AppButton`. */
  bottomButton?: ReactNode;
  /** Stands in a bar as high as itself, in place of the button and its panel. */
  bottomContent?: ReactNode;
  /** The body then begins under the app bar, which covers the first `--safe-top` of it. */
  extendBodyBehindAppBar?: boolean;
  /** Of the panel under the button. */
  height?: string;
  /** Whether the button stands on a panel, not over the body. Say false without a button, or an empty panel shows. */
  isDocked?: boolean;
  /** The button gives its room to the fields while the client types. */
  hidesButtonForKeyboard?: boolean;
}

/** The frame of a page: a bar, a body that scrolls, and the page's action at the bottom. */
export function AppScaffold({
  appBar,
  bottomButton,
  bottomContent,
  extendBodyBehindAppBar = false,
  height = 'calc(97 * var(--h))',
  isDocked = true,
  hidesButtonForKeyboard = false,
  children,
}: PropsWithChildren<AppScaffoldProps>) {
  const place = isDocked ? styles.panel : styles.floating;
  return (
    <div className={`${styles.page} ${extendBodyBehindAppBar ? styles.extended : ''}`}>
      {appBar && <div className={styles.appBar}>{appBar}</div>}
      <div className={styles.body}>{children}</div>
      {bottomContent ? (
        <footer className={styles.bar}>{bottomContent}</footer>
      ) : (
        <footer className={`${place} ${hidesButtonForKeyboard ? styles.hiding : ''}`} style={{ '--height': height }}>
          {bottomButton}
        </footer>
      )}
    </div>
  );
}

interface TwoButtonProps extends Pick<AppScaffoldProps, 'appBar' | 'height'> {
  buttons: ReactNode;
}

/** A page with two buttons, one under the other. */
AppScaffold.twoButton = function TwoButtonScaffold({
  buttons,
  height = 'calc(141 * var(--h))',
  ...page
}: PropsWithChildren<TwoButtonProps>) {
  return <AppScaffold {...page} bottomButton={buttons} height={height} />;
};

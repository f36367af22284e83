import type { PropsWithChildren } from 'react';
import { Picture } from '~/core/src/common/config/assets/picture';
import styles from './illustrated_message.module.css';

interface IllustratedMessageProps {
  /** The name of a picture in `assets/illustrations/`. */
  picture?: string | undefined;
  pictureSize?: string;
  title?: string | undefined;
  text?: string | undefined;
}

/** Fills a page with a picture and a short message. */
export function IllustratedMessage({
  picture,
  pictureSize = 'calc(124 * var(--h))',
  title,
  text,
  children,
}: PropsWithChildren<IllustratedMessageProps>) {
  return (
    <div className={styles.message}>
      {picture && (
        <div className={styles.picture}>
          <Picture path={`assets/illustrations/${picture}.svg`} height={pictureSize} />
        </div>
      )}
      {title && <h1 className={styles.title}>{title}</h1>}
      {text && <p className={styles.text}>{text}</p>}
      {children}
    </div>
  );
}

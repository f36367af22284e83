import type { ReactNode } from 'react';
import { Picture } from '~/core/src/common/config/assets/picture';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import styles from './offer_view.module.css';

interface OfferViewProps {
  appBar?: ReactNode;
  /** The name of an illustration. */
  picture: string;
  title: string;
  text?: string;
  buttons: ReactNode;
}

/** Something that the user takes up, or leaves for later. */
export function OfferView({ appBar, picture, title, text, buttons }: OfferViewProps) {
  return (
    <AppScaffold appBar={appBar} bottomButton={buttons} isDocked={false}>
      <div className={styles.content}>
        <Picture path={`assets/illustrations/${picture}.svg`} height="calc(124 * var(--h))" />
        <h1 className={styles.title}>{title}</h1>
        {text && <p className={styles.text}>{text}</p>}
      </div>
    </AppScaffold>
  );
}

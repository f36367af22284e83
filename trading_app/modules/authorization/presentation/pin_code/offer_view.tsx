import type { ReactNode } from 'react';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { IllustratedMessage } from '~/trading_app/core/widgets/illustrated_message';
import styles from './offer_view.module.css';

interface OfferViewProps {
  appBar?: ReactNode;
  /** The name of an illustration. */
  picture: string;
  title: string;
  text?: string;
  buttons: ReactNode;
}

/** A page that offers something, which the user accepts or puts off. */
export function OfferView({ appBar, buttons, ...message }: OfferViewProps) {
  return (
    <AppScaffold appBar={appBar} bottomButton={buttons} isDocked={false}>
      <div className={styles.content}>
        <IllustratedMessage {...message} />
      </div>
    </AppScaffold>
  );
}

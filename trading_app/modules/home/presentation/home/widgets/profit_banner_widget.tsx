import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { shownBanner } from '~/trading_app/core/remote_config/banner';
import styles from './profit_banner_widget.module.css';

/** The advertisement that operators have set for the home, if any. */
export function ProfitBannerWidget() {
  const { profitabilityFrom32Percent, weFoundSomethingAmazingForYou } = useMessages();
  const [banner] = useState(shownBanner);
  if (banner === null) return null;
  return (
    <section className={styles.banner}>
      <h2 className={styles.title}>{banner.title ?? profitabilityFrom32Percent}</h2>
      <p>{banner.description ?? weFoundSomethingAmazingForYou}</p>
      <div className={styles.picture}>
        <Picture path="assets/illustrations/calculator.svg" width="100%" />
      </div>
    </section>
  );
}

import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { developerLog } from '~/platform/developer_log';
import { boolean, text } from '~/platform/fields';
import { decodeJson } from '~/platform/json';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import styles from './profit_banner_widget.module.css';

class Banner extends record('Banner', {
  title: text('title'),
  description: text('description'),
  show: boolean('show'),
}) {}

function readBanner(): Banner | null {
  try {
    return Banner.fromJson(decodeJson(sl(AppRemoteConfig).getBanner));
  } catch (error) {
    developerLog('error banner fetch', { error });
    return null;
  }
}

/** What operators praise at the moment, if anything. */
export function ProfitBannerWidget() {
  const { profitabilityFrom32Percent, weFoundSomethingAmazingForYou } = useMessages();
  const [banner] = useState(readBanner);
  if (!banner?.show) return null;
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

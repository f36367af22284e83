import { useMessages } from '~/core/generated/l10n';
import type { PriceAlertModel } from '~/core/src/common/data/models/price_alert/price_alert_model';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { RefreshIndicator } from '~/core/src/common/presentation/layout/refresh_indicator';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import { useHolder, useReaction } from '~/platform/use_holder';
import { Days } from '~/trading_app/core/common/day_list';
import { PagedList } from '~/trading_app/core/common/paged_list';
import { type AlertPriceFormat, alertPriceText } from './alert_price';
import { momentOf, percentOf, titleOf } from './price_alert_texts';
import styles from './price_alerts.module.css';
import { PriceAlertsCubit } from './price_alerts_cubit';

interface PriceAlertHistoryScreenProps extends AlertPriceFormat {
  symbolId: string;
}

/** The price alerts of an instrument that have fired. */
export function PriceAlertHistoryScreen({ symbolId, ...format }: PriceAlertHistoryScreenProps) {
  const messages = useMessages();
  const cubit = useHolder(() => new PriceAlertsCubit(symbolId, false));
  useReaction(cubit, ({ items, message }) => items.length > 0 && message, showOverlayError);
  return (
    <AppScaffold appBar={<DefaultAppBar title={messages.notifications} />} isDocked={false}>
      <RefreshIndicator onRefresh={() => cubit.get()}>
        <PagedList cubit={cubit} empty={<p className={styles.hint}>{messages.assetPriceAlertEmptyHint}</p>}>
          {(alerts) => (
            <Days items={alerts} dateOf={momentOf} idOf={({ priceAlertId }) => priceAlertId}>
              {(alert) => <TriggeredAlertCard alert={alert} format={format} />}
            </Days>
          )}
        </PagedList>
      </RefreshIndicator>
    </AppScaffold>
  );
}

function TriggeredAlertCard({ alert, format }: { alert: PriceAlertModel; format: AlertPriceFormat }) {
  const messages = useMessages();
  const time = momentOf(alert);
  const isReached = percentOf(alert) >= 0;
  return (
    <article className={styles.fired}>
      <span className={`${styles.dot} ${time && XDateTime.isToday(time) ? styles.today : ''}`} />
      <div className={styles.about}>
        <h3 className={styles.title}>{titleOf(alert)}</h3>
        {isReached ? messages.assetPriceReachedPrefix : messages.assetPriceBelowPrefix}
        <span className={isReached ? styles.rise : styles.fall}>
          {alert.price !== null && alertPriceText(alert.price, format)}
        </span>
      </div>
      <time className={styles.time}>{time && XDateTime.formatDate(time, 'HH:mm')}</time>
    </article>
  );
}

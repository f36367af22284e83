import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import type { PriceAlertModel } from '~/core/src/common/data/models/price_alert/price_alert_model';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { Dismissible } from '~/core/src/common/presentation/layout/dismissible';
import { RefreshIndicator } from '~/core/src/common/presentation/layout/refresh_indicator';
import { RowTile } from '~/core/src/common/presentation/layout/row_tile';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { useHolder, useReaction } from '~/platform/use_holder';
import { PagedList } from '~/trading_app/core/common/paged_list';
import { type AlertPriceFormat, alertPriceText } from './alert_price';
import { percentOf } from './price_alert_texts';
import styles from './price_alerts.module.css';
import { PriceAlertsCubit } from './price_alerts_cubit';

interface ActivePriceAlertsScreenProps extends AlertPriceFormat {
  /** The instrument's `id`. */
  symbolId: string;
  title: string;
}

/** The active price alerts of an instrument. They can be swiped away. */
export function ActivePriceAlertsScreen({ symbolId, title, ...format }: ActivePriceAlertsScreenProps) {
  const messages = useMessages();
  const cubit = useHolder(() => new PriceAlertsCubit(symbolId, true));
  useReaction(cubit, ({ items, message }) => items.length > 0 && message, showOverlayError);

  function draw(alert: PriceAlertModel) {
    const { priceAlertId: id, price } = alert;
    if (id === null || price === null) return null;
    return (
      <Dismissible
        key={`${id}`}
        background={<Picture path="assets/icons/delete.svg" width="24px" height="24px" />}
        backgroundColor="var(--error-default)"
        onConfirm={() => cubit.delete(id)}
        onDismissed={() => cubit.removeLocal(id)}
      >
        <AppCard>
          <RowTile.text label={messages.price} value={alertPriceText(price, format)} />
          <RowTile.text label={messages.assetChangePercent} value={`${percentOf(alert)} %`} />
        </AppCard>
      </Dismissible>
    );
  }
  return (
    <AppScaffold appBar={<DefaultAppBar title={title} />} isDocked={false}>
      <RefreshIndicator onRefresh={() => cubit.get()}>
        <PagedList cubit={cubit} emptyText={messages.assetNoActiveNotifications}>
          {(alerts) => (
            <section className={styles.alerts}>
              <h2 className={styles.heading}>{messages.assetActiveNotifications}</h2>
              {alerts.map(draw)}
            </section>
          )}
        </PagedList>
      </RefreshIndicator>
    </AppScaffold>
  );
}

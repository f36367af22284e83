import { useLayoutEffect } from 'react';
import { useMessages } from '~/core/generated/l10n';
import type { NotificationModel } from '~/core/src/common/data/models/notification/notification_model';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { RefreshIndicator } from '~/core/src/common/presentation/layout/refresh_indicator';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import { InfiniteScrollView } from '~/core/src/common/presentation/loaders/infinite_scroll_view';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import { sl } from '~/platform/locator';
import { useReaction, useStateOf } from '~/platform/use_holder';
import { NotificationWidget } from './notification_widget';
import { NotificationsBloc } from './notifications_bloc';
import styles from './notifications_screen.module.css';

interface DatedText {
  id: string;
  message: string;
  timeText: string;
}

/** By the names of their days. Undated ones are left out. */
function groupByDay(notifications: readonly NotificationModel[]): ReadonlyMap<string, readonly DatedText[]> {
  const days = new Map<string, DatedText[]>();
  for (const { notificationId, timestamp, message } of notifications) {
    if (timestamp === null) continue;
    const time = timestamp.toLocal();
    const day = XDateTime.groupFormat(time);
    const text = { id: String(notificationId), message: message ?? '', timeText: XDateTime.formatDate(time, 'HH:mm') };
    const group = days.get(day);
    if (group === undefined) days.set(day, [text]);
    else group.push(text);
  }
  return days;
}

/** What the broker told the client, the latest first. */
export function NotificationsScreen() {
  const messages = useMessages();
  const bloc = sl(NotificationsBloc);
  useLayoutEffect(() => {
    void bloc.get();
    bloc.toggleNotification(false);
  }, [bloc]);
  useReaction(bloc, ({ status, message }, previous) => {
    if (status === 'error' && previous.status !== 'error') showOverlayError(message ?? '');
  });
  return (
    <AppScaffold appBar={<DefaultAppBar title={messages.notifications} />} isDocked={false}>
      <RefreshIndicator onRefresh={() => void bloc.get()}>
        <Content bloc={bloc} />
      </RefreshIndicator>
    </AppScaffold>
  );
}

function Content({ bloc }: { bloc: NotificationsBloc }) {
  const { listIsEmpty } = useMessages();
  const { items, status, message, hasMore, isLoadingMore } = useStateOf(bloc);
  if (status === 'loading') {
    return (
      <div className={styles.centre}>
        <AppLoader />
      </div>
    );
  }
  if (items.length === 0) return <p className={styles.centre}>{status === 'error' ? message : listIsEmpty}</p>;
  return (
    <InfiniteScrollView hasMore={hasMore && !isLoadingMore} onLoadMore={() => void bloc.loadMore()}>
      <div className={styles.days}>
        {[...groupByDay(items)].map(([day, notifications]) => (
          <section key={day} className={styles.day}>
            <h2 className={styles.name}>{day}</h2>
            {notifications.map(({ id, ...notification }) => (
              <NotificationWidget key={id} {...notification} />
            ))}
          </section>
        ))}
        {isLoadingMore && <AppLoader />}
      </div>
    </InfiniteScrollView>
  );
}

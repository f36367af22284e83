import { useLayoutEffect } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { RefreshIndicator } from '~/core/src/common/presentation/layout/refresh_indicator';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import { InfiniteScrollView } from '~/core/src/common/presentation/loaders/infinite_scroll_view';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { groupByDay } from '~/core/src/extensions/group_by_day';
import { sl } from '~/platform/locator';
import { useReaction, useStateOf } from '~/platform/use_holder';
import { NotificationWidget } from './notification_widget';
import { NotificationsBloc } from './notifications_bloc';
import styles from './notifications_screen.module.css';

/** What the broker told the client, the latest first. */
export function NotificationsScreen() {
  const messages = useMessages();
  const bloc = sl(NotificationsBloc);
  useLayoutEffect(() => {
    void bloc.get();
    bloc.toggleNotification(false);
  }, [bloc]);
  useReaction(bloc, ({ status, message }) => status === 'error' && message, showOverlayError);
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
  const dated = items.filter(({ timestamp }) => timestamp !== null);
  return (
    <InfiniteScrollView hasMore={hasMore && !isLoadingMore} onLoadMore={() => void bloc.loadMore()}>
      <div className={styles.days}>
        {[...groupByDay(dated, ({ timestamp }) => timestamp)].map(([day, notifications]) => (
          <section key={day} className={styles.day}>
            <h2 className={styles.name}>{day}</h2>
            {notifications.map((notification) => (
              <NotificationWidget key={`${notification.notificationId}`} notification={notification} />
            ))}
          </section>
        ))}
        {isLoadingMore && <AppLoader />}
      </div>
    </InfiniteScrollView>
  );
}

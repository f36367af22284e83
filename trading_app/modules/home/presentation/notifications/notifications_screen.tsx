import { useLayoutEffect } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { RefreshIndicator } from '~/core/src/common/presentation/layout/refresh_indicator';
import { sl } from '~/platform/locator';
import { DayList } from '~/trading_app/core/common/day_list';
import { NotificationWidget } from './notification_widget';
import { NotificationsBloc, type NotificationsState } from './notifications_bloc';

const dated = ({ items }: NotificationsState) => items.filter(({ timestamp }) => timestamp !== null);

/** What the broker told the client, the latest first. */
export function NotificationsScreen() {
  const messages = useMessages();
  const bloc = sl(NotificationsBloc);
  useLayoutEffect(() => {
    void bloc.get();
    bloc.toggleNotification(false);
  }, [bloc]);
  return (
    <AppScaffold appBar={<DefaultAppBar title={messages.notifications} />} isDocked={false}>
      <RefreshIndicator onRefresh={() => void bloc.get()}>
        <DayList
          cubit={bloc}
          select={dated}
          dateOf={({ timestamp }) => timestamp}
          idOf={({ notificationId }) => notificationId}
        >
          {(notification) => <NotificationWidget notification={notification} />}
        </DayList>
      </RefreshIndicator>
    </AppScaffold>
  );
}

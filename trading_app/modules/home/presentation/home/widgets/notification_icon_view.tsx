import { useMessages } from '~/core/generated/l10n';
import { AppIconButton } from '~/core/src/common/presentation/buttons/app_icon_button';
import { sl } from '~/platform/locator';
import { useRouter } from '~/platform/router/router_view';
import { useStateOf } from '~/platform/use_holder';
import { NotificationsBloc } from '~/trading_app/modules/home/presentation/notifications/notifications_bloc';
import { NotificationsRoute } from '~/trading_app/navigation/routes';
import styles from './notification_icon_view.module.css';

/** Opens the notifications, and tells by a dot that there are new ones. */
export function NotificationIconView() {
  const { notifications } = useMessages();
  const router = useRouter();
  const hasNew = useStateOf(sl(NotificationsBloc), ({ hasNewNotifications }) => hasNewNotifications);
  return (
    <span className={`${styles.icon} ${hasNew ? styles.marked : ''}`}>
      <AppIconButton
        icon="assets/icons/mail.svg"
        label={notifications}
        onPressed={() => void router.push(NotificationsRoute())}
      />
    </span>
  );
}

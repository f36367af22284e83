import type { NotificationModel } from '~/core/src/common/data/models/notification/notification_model';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import styles from './notification_widget.module.css';

export function NotificationWidget({ notification }: { notification: NotificationModel }) {
  const { message, timestamp } = notification;
  return (
    <article className={styles.card}>
      <p className={styles.message}>{message}</p>
      <time className={styles.time}>{timestamp && XDateTime.formatDate(timestamp.toLocal(), 'HH:mm')}</time>
    </article>
  );
}

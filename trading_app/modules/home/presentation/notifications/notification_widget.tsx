import styles from './notification_widget.module.css';

interface NotificationWidgetProps {
  message: string;
  timeText: string;
}

export function NotificationWidget({ message, timeText }: NotificationWidgetProps) {
  return (
    <article className={styles.card}>
      <p className={styles.message}>{message}</p>
      <time className={styles.time}>{timeText}</time>
    </article>
  );
}

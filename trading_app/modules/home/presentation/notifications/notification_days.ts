import type { NotificationModel } from '~/core/src/common/data/models/notification/notification_model';
import { XDateTime } from '~/core/src/extensions/date_time_extension';

interface DatedText {
  id: string;
  message: string;
  timeText: string;
}

/** By the names of their days. Undated ones are left out. */
export function groupByDay(notifications: readonly NotificationModel[]): ReadonlyMap<string, readonly DatedText[]> {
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

import { dateTime, id, text } from '~/platform/fields';
import { record } from '~/platform/record';

export class NotificationModel extends record('NotificationModel', {
  notificationId: id('notificationId'),
  userId: id('userId'),
  timestamp: dateTime('timestamp'),
  type: text('type'),
  subjectId: id('subjectId'),
  objectId: id('objectId'),
  severity: text('severity'),
  message: text('message'),
}) {}

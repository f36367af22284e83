import { lenientId } from '~/core/src/common/data/network/network_parser';
import { text } from '~/platform/fields';
import { record } from '~/platform/record';

/** What a push message tells the app. */
export class NotificationPayload extends record('NotificationPayload', {
  action: text('action'),
  notificationId: text('notificationId'),
  agreement: text('agreement'),
  agreementId: text('agreementId'),
  service: text('service'),
  adviceId: lenientId('adviceId'),
  strategyId: lenientId('strategyId'),
  commentId: lenientId('commentId'),
  account: text('account'),
  accountId: text('accountId'),
  currency: text('currency'),
  amount: text('amount'),
  symbolId: text('symbolId'),
}) {}

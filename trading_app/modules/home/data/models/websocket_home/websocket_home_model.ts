import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { AdviceModel } from '~/core/src/common/data/models/advice/advice_model';
import { NotificationModel } from '~/core/src/common/data/models/notification/notification_model';
import { OrderModel } from '~/core/src/common/data/models/order/order_model';
import { PortfolioModel } from '~/core/src/common/data/models/portfolio/portfolio_model';
import { one, text } from '~/platform/fields';
import { record } from '~/platform/record';

/** A message of the home stream. The fields that are set tell what has changed. */
export class WebsocketHomeModel extends record('WebsocketHomeModel', {
  channel: text('channel'),
  order: one('order', OrderModel),
  account: one('account', AccountModel),
  portfolio: one('portfolio', PortfolioModel),
  advice: one('advice', AdviceModel),
  notification: one('notification', NotificationModel),
}) {}

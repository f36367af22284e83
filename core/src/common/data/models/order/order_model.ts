import { SecurityType } from '~/core/src/common/data/enums/security_type';
import { quotedPrice } from '~/core/src/common/data/models/quoted_price';
import { boolean, dateTime, enumOf, id, integer, one, real, text, untyped } from '~/platform/fields';
import { isUnknown, record } from '~/platform/record';
import { wireEnum } from '~/platform/wire_enum';
import type { OrderFilter } from './order_filter';
import { filterByStatus, OrderStatus } from './order_status';
import { OrderType } from './order_type';

export const OrderAnimationType = wireEnum('OrderAnimationType', {
  none: 'none',
  add: 'add',
  remove: 'remove',
  update: 'update',
});
export type OrderAnimationType = keyof typeof OrderAnimationType.members;

/** An exchange order of an account. */
export class OrderModel extends record('OrderModel', {
  orderId: id('orderId'),
  accountId: id('accountId'),
  account: text('account'),
  commandId: id('commandId'),
  signalId: id('signalId'),
  adviceId: id('adviceId'),
  type: enumOf('type', OrderType),
  typeId: integer('typeId'),
  buy: boolean('buy'),
  symbol: text('symbol'),
  symbolName: text('symbolName'),
  shares: real('shares'),
  price: real('price'),
  displayPrice: real('displayPrice'),
  duration: text('duration'),
  number: id('number'),
  status: enumOf('status', OrderStatus),
  statusId: integer('statusId'),
  isActive: boolean('isActive'),
  timestamp: dateTime('timestamp'),
  message: text('message'),
  takeProfit: untyped('takeProfit'),
  stopLoss: untyped('stopLoss'),
  image: text('image'),
  /** How the list of orders shows that this one changed. */
  animationType: enumOf('animationType', OrderAnimationType).or(OrderAnimationType.none),
  symbolType: enumOf('symbolType', SecurityType),
  originId: id('originId'),
  origin: text('origin'),
}) {
  get filterOfStatus(): OrderFilter {
    return this.status === null ? 'active' : filterByStatus[this.status];
  }

  /** Where the broker leaves out `isActive`, the status decides. */
  get isOpen(): boolean {
    return this.isActive ?? this.filterOfStatus === 'active';
  }

  /** Never with a status that this version does not know. */
  get canBeCanceled(): boolean {
    return this.isOpen && !isUnknown(this, 'status');
  }

  getFormattedDisplayPrice(currency: string | null): string | null {
    return quotedPrice(this.displayPrice, this.symbolType, currency);
  }
}

/** A message of the stream of orders. */
export class WsOrderModel extends record('WsOrderModel', {
  channel: text('channel'),
  order: one('order', OrderModel).required(),
}) {}

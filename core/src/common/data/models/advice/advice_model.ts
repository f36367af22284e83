import { OrderType } from '~/core/src/common/data/models/order/order_type';
import { boolean, dateTime, enumOf, id, integer, real, text } from '~/platform/fields';
import { record } from '~/platform/record';
import { wireEnum } from '~/platform/wire_enum';
import { type AdviceFilterEnum, AdviceStatusEnum, filterByStatus } from './advice_status';

const AdviceAnimationType = wireEnum('AdviceAnimationType', {
  none: 'none',
  add: 'add',
  remove: 'remove',
  update: 'update',
});

/** A trade that a strategy's author suggests to one account. */
export class AdviceModel extends record('AdviceModel', {
  adviceId: id('adviceId'),
  signalId: id('signalId'),
  portfolioId: id('portfolioId'),
  status: enumOf('status', AdviceStatusEnum).or(AdviceStatusEnum.unknown),
  statusId: integer('statusId'),
  buy: boolean('buy'),
  symbol: text('symbol'),
  isin: text('isin'),
  price: real('price'),
  displayPrice: real('displayPrice'),
  /** The server's flag; the groups of the list go by `status` alone. */
  isActive: boolean('isActive'),
  quantity: real('quantity'),
  orderType: enumOf('orderType', OrderType),
  timestamp: dateTime('timestamp'),
  validTo: dateTime('validTo'),
  updateDate: dateTime('updateDate'),
  userId: id('userId'),
  userLogin: text('userLogin'),
  userGuid: text('userGuid'),
  userExternalId: text('userExternalId'),
  account: text('account'),
  accountId: id('accountId'),
  strategyId: id('strategyId'),
  strategyGuid: text('strategyGuid'),
  marketName: text('marketName'),
  marketCode: text('marketCode'),
  autofollow: boolean('autofollow'),
  currencyId: integer('currencyId'),
  strategyName: text('strategyName'),
  userName: text('userName'),
  userLastName: text('userLastName'),
  userMiddleName: text('userMiddleName'),
  size: real('size'),
  symbolName: text('symbolName'),
  image: text('image'),
  authorId: id('authorId'),
  comment: text('comment'),
  /** How the list of advices shows that this one changed. */
  animationType: enumOf('animationType', AdviceAnimationType).or(AdviceAnimationType.none),
}) {
  get getFilter(): AdviceFilterEnum | null {
    return filterByStatus[this.status];
  }

  /** What the client agrees to who accepts it. Where this changes, they have to read it again. */
  get terms(): string {
    const { adviceId, buy, symbol, quantity, displayPrice, orderType, account } = this;
    // The price of a market order may change every second, and is no promise.
    const price = orderType === null || orderType === 'market' ? null : displayPrice;
    return [adviceId, buy, symbol, quantity, price, orderType, account].join();
  }
}

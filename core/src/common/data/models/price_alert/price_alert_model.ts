import { boolean, dateTime, id, real, text } from '~/platform/fields';
import { record } from '~/platform/record';

/** Tells the user when an instrument reaches a price. */
export class PriceAlertModel extends record('PriceAlertModel', {
  priceAlertId: id('priceAlertId'),
  userId: id('userId'),
  /** The instrument's `id`. */
  symbol: text('symbol'),
  symbolName: text('symbolName'),
  marketCode: text('marketCode'),
  price: real('price'),
  /** What the instrument cost when the alert was made. */
  createPrice: real('createPrice'),
  priceChangePct: real('priceChangePct'),
  comment: text('comment'),
  /** Still waiting. */
  active: boolean('active'),
  userCulture: text('userCulture'),
  createDate: dateTime('createDate'),
  updateDate: dateTime('updateDate'),
}) {}

import { boolean, enumOf, id, integer, number, text } from '~/platform/fields';
import { record } from '~/platform/record';
import { OrderType } from './order_type';

/** An order to estimate or to place. */
export class OrderRequest extends record('OrderRequest', {
  accountId: id('AccountId').required(),
  type: enumOf('Type', OrderType).required(),
  buy: boolean('Buy').required(),
  /** The limit, or what the instrument costs now. */
  price: number('Price').or(0),
  /** The number of lots, as the client enters it. */
  shares: integer('Shares').required(),
  /** The instrument's `id`. */
  symbol: text('Symbol').required(),
}) {}

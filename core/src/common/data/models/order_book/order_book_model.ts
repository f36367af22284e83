import { dateTime, list, real } from '~/platform/fields';
import { record } from '~/platform/record';

/** One level of an order book. */
export class OrderBookQuoteModel extends record('OrderBookQuoteModel', {
  price: real('price'),
  volume: real('volume'),
}) {}

export class OrderBookModel extends record('OrderBookModel', {
  bids: list('bids', OrderBookQuoteModel).or([]),
  asks: list('asks', OrderBookQuoteModel).or([]),
  timeStamp: dateTime('timeStamp'),
  totalVolume: real('totalVolume'),
  bidsVolume: real('bidsVolume'),
  bidsVolumePct: real('bidsVolumePct'),
  asksVolume: real('asksVolume'),
  asksVolumePct: real('asksVolumePct'),
  spread: real('spread'),
  spreadPct: real('spreadPct'),
}) {}

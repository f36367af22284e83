import { boolean, dateTime, enumOf, id, integer, real, text } from '~/platform/fields';
import { record } from '~/platform/record';
import { wireEnum } from '~/platform/wire_enum';

export const SignalType = wireEnum('SignalType', { buy: 'Buy', cover: 'Cover', sell: 'Sell', short: 'Short' });
export type SignalType = keyof typeof SignalType.members;

/** A trade that a strategy suggests to everyone. */
export class SignalModel extends record('SignalModel', {
  signalId: id('signalId'),
  strategyId: id('strategyId'),
  userId: id('userId'),
  timestamp: dateTime('timestamp'),
  type: enumOf('type', SignalType),
  symbol: text('symbol'),
  price: real('price'),
  takeProfit: real('takeProfit'),
  stopLoss: real('stopLoss'),
  forecast: real('forecast'),
  size: real('size'),
  shares: integer('shares'),
  position: real('position'),
  validTo: dateTime('validTo'),
  comment: text('comment'),
  visible: boolean('visible'),
}) {}

import { SecurityType } from '~/core/src/common/data/enums/security_type';
import { numbersOrNumber } from '~/core/src/common/data/network/network_parser';
import { boolean, dateTime, enumOf, integer, list, number, real, text, untyped } from '~/platform/fields';
import { record } from '~/platform/record';

export class TradingPeriodModel extends record('TradingPeriodModel', {
  start: dateTime('start'),
  finish: dateTime('finish'),
}) {}

export class CouponModel extends record('CouponModel', {
  date: dateTime('date'),
  fixDate: dateTime('fixDate'),
  amount: real('amount'),
  rate: untyped('rate'),
  value: untyped('value'),
  accruedInterest: integer('accruedInterest'),
}) {}

export class DividendsModel extends record('DividendsModel', {
  amount: real('amount'),
  yield: real('yield'),
  recordDate: dateTime('recordDate'),
  fixDate: dateTime('fixDate'),
  lastDate: dateTime('lastDate'),
}) {}

/** A tradable instrument: what it is and how it may be traded. */
export class SymbolModel extends record('SymbolModel', {
  /** What quotes, watchlists and alerts call `symbol`. */
  id: text('id'),
  lotSize: integer('lotSize'),
  lotSizeTick: integer('lotSizeTick'),
  minLotSize: integer('minLotSize'),
  classCode: text('classCode'),
  /** The ticker that users see. */
  symbol: text('symbol'),
  marketName: text('marketName'),
  marketCode: text('marketCode'),
  securityType: enumOf('securitytype', SecurityType),
  margin: real('margin'),
  pointValue: integer('pointValue'),
  tick: real('tick'),
  decimals: integer('decimals'),
  sector: untyped('sector'),
  minPrice: real('minPrice'),
  maxPrice: real('maxPrice'),
  faceValue: real('faceValue'),
  accruedInterest: real('accruedInterest'),
  contractSize: integer('contractSize'),
  marginCurrency: text('marginCurrency'),
  netCurrency: text('netCurrency'),
  ending: untyped('ending'),
  settleType: integer('settleType'),
  isExpired: boolean('isExpired'),
  expirationDate: dateTime('expirationDate'),
  isin: text('isin'),
  /** The qualification tests to pass before trading it. */
  requiredTest: numbersOrNumber('requiredTest'),
  image: text('image'),
  description: text('description'),
  dividends: list('dividends', DividendsModel).or([]),
  coupons: list('coupons', CouponModel).or([]),
  yield: real('yield'),
  marginLong: real('marginLong'),
  marginShort: real('marginShort'),
  rating: number('rating'),
  riskRateLong: real('riskRateLong'),
  riskRateShort: real('riskRateShort'),
  w52High: real('w52High'),
  w52Low: real('w52Low'),
  tradingPeriods: list('tradingPeriods', TradingPeriodModel).or([]),
}) {}

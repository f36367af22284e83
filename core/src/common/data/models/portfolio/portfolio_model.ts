import { boolean, dateTime, id, integer, real, text } from '~/platform/fields';
import { record } from '~/platform/record';

/** The connection of an account to a strategy that it follows. */
export class PortfolioModel extends record('PortfolioModel', {
  portfolioId: id('portfolioId'),
  userId: id('userId'),
  userLogin: text('userLogin'),
  accountId: id('accountId'),
  account: text('account'),
  status: text('status'),
  statusId: integer('statusId'),
  strategyId: id('strategyId'),
  strategyName: text('strategyName'),
  message: text('message'),
  timestamp: dateTime('timestamp'),
  updateDate: dateTime('updateDate'),
  activateDate: dateTime('activateDate'),
  limitValue: real('limitValue'),
  limitPercent: real('limitPercent'),
  followAccuracy: real('followAccuracy'),
  similarity: real('similarity'),
  startingValue: real('startingValue'),
  value: real('value'),
  profitLoss: real('profitLoss'),
  profitLossPct: real('profitLossPct'),
  autofollow: boolean('autofollow'),
  topUpNeeded: boolean('topUpNeeded'),
}) {}

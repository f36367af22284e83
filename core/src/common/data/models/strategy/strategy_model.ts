import { lenientInteger } from '~/core/src/common/data/network/network_parser';
import { boolean, dateTime, id, integer, list, number, one, real, text, untyped, value } from '~/platform/fields';
import type { Id } from '~/platform/numbers';
import { record } from '~/platform/record';
import { equityPctOf } from './equity_pct';

export class StrategyPositionSize extends record('StrategyPositionSize', {
  mode: text('mode'),
  startingCapital: number('startingCapital'),
  sizeValue: number('sizeValue'),
  scriptName: untyped('scriptName'),
  marginFactor: integer('marginFactor'),
  rawProfitMode: boolean('rawProfitMode'),
}) {}

/** A managed trading strategy that accounts can follow. */
export class StrategyModel extends record('StrategyModel', {
  strategyId: id('strategyId'),
  userId: id('userId'),
  owner: text('owner'),
  taskId: id('taskId'),
  type: text('type'),
  typeId: integer('typeId'),
  priority: integer('priority'),
  status: text('status'),
  statusId: integer('statusId'),
  author: text('author'),
  authorName: text('authorName'),
  authorAvatar: text('authorAvatar'),
  authorId: id('authorId'),
  authorDescription: text('authorDescription'),
  name: text('name'),
  description: text('description'),
  fullDescription: untyped('fullDescription'),
  guid: text('guid'),
  symbols: list('symbols', text()),
  /** The expected annual return in percent. */
  apr: integer('apr'),
  /** The largest drawdown in percent. */
  drawdown: lenientInteger('drawdown'),
  marketName: text('marketName'),
  image: text('image'),
  folder: text('folder'),
  url: text('url'),
  account: untyped('account'),
  rating: untyped('rating'),
  minimumInvestment: real('minimumInvestment'),
  /** Without a level a strategy suits every risk profile. */
  riskLevelId: integer('riskLevelId').or(-1),
  riskLevelName: text('riskLevelName'),
  riskLevelDescription: text('riskLevelDescription'),
  requiredTests: list('requiredTests', id()),
  creationDate: dateTime('creationDate'),
  updateDate: dateTime('updateDate'),
  liveDate: untyped('liveDate'),
  marginFactor: integer('marginFactor'),
  shortAllowed: boolean('shortAllowed'),
  totalCapital: integer('totalCapital'),
  followAccuracy: real('followAccuracy'),
  tags: list('tags', text()),
  instrumentTypes: text('instrumentTypes'),
  investmentPeriod: untyped('investmentPeriod'),
  rateId: id('rateId'),
  rateName: text('rateName'),
  rateDescription: text('rateDescription'),
  currency: text('currency'),
  currencyId: integer('currencyId'),
  maxTotalCapital: integer('maxTotalCapital'),
  benchmark: text('benchmark'),
  maxPositionSize: integer('maxPositionSize'),
  riskPerTrade: integer('riskPerTrade'),
  minCashSize: integer('minCashSize'),
  autofollow: boolean('autofollow'),
  margin: boolean('margin'),
  iisAllowed: boolean('iisAllowed'),
  featured: boolean('featured'),
  timeFrame: untyped('timeFrame'),
  dataScale: untyped('dataScale'),
  positionSize: one('positionSize', StrategyPositionSize),
  dataRange: untyped('dataRange'),
  multiPosition: boolean('multiPosition'),
  limitOrder: boolean('limitOrder'),
  permissions: list('permissions', untyped()),
  execPermissions: list('execPermissions', untyped()),
  authorLogin: text('authorLogin'),
  adviserLogin: text('adviserLogin'),
  adviserId: id('adviserId'),
  goal: untyped('goal'),
  rules: untyped('rules'),
  parameterValues: untyped('parameterValues'),
  qualified: boolean('qualified'),
  /** The tariffs to name when disconnecting: in general, from automatic following, from automatic consulting. */
  rateExternalId: untyped('rateExternalId'),
  rateAFExternalId: untyped('rateAFExternalId'),
  rateACExternalId: untyped('rateACExternalId'),
  equityPct: equityPctOf('taskResult'),
  tagsEn: list('tags_EN', text()),
  tagsRu: list('tags_RU', text()),
  tagsHy: list('tags_HY', text()),
  /** Only the identifier is known yet. */
  isEmpty: value(false),
}) {
  static empty(strategyId: Id): StrategyModel {
    return new StrategyModel({ strategyId, isEmpty: true });
  }

  get minEl(): number {
    return extreme(this.equityPct, Math.min);
  }

  get maxEl(): number {
    return extreme(this.equityPct, Math.max);
  }
}

function extreme(curve: readonly number[] | null, choose: (a: number, b: number) => number): number {
  return curve === null || curve.length === 0 ? 0 : curve.reduce((a, b) => choose(a, b));
}

import { dateTime, id, integer, list, real } from '~/platform/fields';
import { record } from '~/platform/record';

/** How a strategy did over a period, bar by bar, beside buying and holding. */
export class StrategyGraph extends record('StrategyGraph', {
  taskId: id('taskId'),
  firstDate: dateTime('firstDate'),
  lastDate: dateTime('lastDate'),
  firstValue: integer('firstValue'),
  lastValue: real('lastValue'),
  changePct: real('changePct'),
  barCount: integer('barCount'),
  date: list('date', dateTime()),
  equityPct: list('equityPct', real()),
  buyAndHoldPct: list('buyAndHoldPct', real()),
}) {}

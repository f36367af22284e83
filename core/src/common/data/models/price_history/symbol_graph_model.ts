import { listWithGaps } from '~/core/src/common/data/network/network_parser';
import { boolean, dateTime, integer, list, one, real, text } from '~/platform/fields';
import { record } from '~/platform/record';

export class DataScale extends record('DataScale', {
  scale: text('scale'),
  barInterval: integer('barInterval'),
  isIntraday: boolean('isIntraday'),
}) {}

/** The price history of an instrument. Its bars are columns: the entries at one index describe one bar. */
export class SymbolGraphModel extends record('SymbolGraphModel', {
  symbolName: text('symbolName'),
  dataScale: one('dataScale', DataScale),
  firstDate: dateTime('firstDate'),
  lastDate: dateTime('lastDate'),
  lastClose: real('lastClose'),
  changePct: real('changePct'),
  change: real('change'),
  barCount: integer('barCount'),
  open: list('open', real()),
  high: list('high', real()),
  low: list('low', real()),
  close: list('close', real()),
  volume: list('volume', integer()),
  date: listWithGaps('date', dateTime()),
}) {}

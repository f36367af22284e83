import { NetworkParser } from '~/core/src/common/data/network/network_parser';
import { boolean, dateTime, integer, text } from '~/platform/fields';
import { present, type Query } from '~/platform/http/address';
import { record } from '~/platform/record';

export class SymbolGraphRequest extends record('SymbolGraphRequest', {
  timeframe: text('timeframe').required(),
  /** The whole history when absent. */
  from: dateTime('from'),
  count: integer('count').or(10),
  ghost: boolean('ghost').or(true),
  interpolate: boolean('interpolate').or(true),
  raw: boolean('raw'),
}) {
  /** Sends `from` as a day without a time. */
  override toJson(): Query {
    const query = { ...super.toJson(), from: NetworkParser.dateToStringBackend(this.from) };
    return present(query as Query);
  }
}

import { SecurityType } from '~/core/src/common/data/enums/security_type';
import { quotedPrice } from '~/core/src/common/data/models/quoted_price';
import { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { withNews } from '~/core/src/extensions/with_news';
import { dateTime, enumOf, integer, real, text } from '~/platform/fields';
import { record } from '~/platform/record';

let made = 0;

/** The live quote of an instrument. */
export class SymbolSnapshotModel extends record('SymbolSnapshotModel', {
  ask: real('ask'),
  bid: real('bid'),
  previousClose: integer('previousClose'),
  price: real('price'),
  size: integer('size'),
  volume: integer('volume'),
  /** The instrument's `id`. */
  symbol: text('symbol'),
  timeStamp: dateTime('timeStamp'),
  tradeNum: integer('tradeNum'),
  changePct: real('changePct'),
  change: real('change'),
  symbolName: text('symbolName'),
  marketCode: text('marketCode'),
  classCode: text('classCode'),
  image: text('image'),
  currency: text('currency'),
  low: real('low'),
  high: real('high'),
  symbolType: enumOf('symbolType', SecurityType),
}) {
  /** In which order quotes came, loaded ones and streamed ones. */
  readonly #turn = ++made;

  /** Where a time is missing, or only one of the two has a zone, the times tell nothing, and the order decides. */
  isOlderThan(other: SymbolSnapshotModel): boolean {
    const [time, otherTime] = [this.timeStamp, other.timeStamp];
    if (time !== null && otherTime !== null && time.isUtc === otherTime.isUtc) return time < otherTime;
    return this.#turn < other.#turn;
  }

  /** Takes what a streamed update tells; the instrument's class, currency and kind stay. */
  merge(update: SymbolSnapshotModel): SymbolSnapshotModel {
    return withNews(this, update.copyWith({ classCode: null, currency: null, symbolType: null }));
  }

  /** In the quote's own currency unless another one is given. */
  valuePrice({ currency = null }: { currency?: string | null } = {}): string | null {
    return quotedPrice(this.price, this.symbolType, currency ?? this.currency);
  }

  /** Stands for the instrument until its own record arrives. */
  toSymbolModel(): SymbolModel {
    return new SymbolModel({ id: this.symbol, symbol: this.symbolName, marketCode: this.marketCode });
  }
}

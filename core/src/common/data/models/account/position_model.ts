import { SecurityType } from '~/core/src/common/data/enums/security_type';
import { quotedPrice } from '~/core/src/common/data/models/quoted_price';
import { dateTime, enumOf, real, text } from '~/platform/fields';
import { record } from '~/platform/record';

/** A share as it is shown: 12.5 → "12,50%". */
export function shareText(percent: number): string {
  return `${percent.toFixed(2).replace('.', ',')}%`;
}

/** One holding of an account. */
export class PositionModel extends record('PositionModel', {
  marketCode: text('marketCode'),
  symbol: text('symbol'),
  symbolName: text('symbolName'),
  shares: real('shares'),
  size: real('size'),
  price: real('price'),
  timestamp: dateTime('timestamp'),
  profitLoss: real('profitLoss'),
  profitLossPct: real('profitLossPct'),
  value: real('value'),
  securityType: enumOf('securitytype', SecurityType),
  image: text('image'),
}) {
  /** Fills the part of a chart that no position takes. */
  static defaultModel({ size = null, symbolName = null }: { size?: number | null; symbolName?: string | null } = {}) {
    return new PositionModel({
      marketCode: '',
      symbol: '',
      symbolName,
      shares: 0,
      size,
      price: 0,
      profitLoss: 0,
      profitLossPct: 0,
      value: 0,
      image: '',
    });
  }

  get isUsd(): boolean {
    return this.symbol?.toLowerCase() === 'usd';
  }

  get isAmd(): boolean {
    return this.symbol?.toLowerCase() === 'amd';
  }

  /** The part of the symbol after its last colon. */
  get symbolCode(): string | null {
    return this.symbol?.includes(':') ? (this.symbol.split(':').at(-1) ?? null) : null;
  }

  valuePrice(currency: string | null): string | null {
    return quotedPrice(this.price, this.securityType, currency);
  }

  get symbolSize(): string | null {
    return this.size === null ? null : shareText(this.size);
  }
}

/** A key for each position of a list: an account may hold an instrument in several positions. */
export function positionKeys(positions: readonly PositionModel[]): readonly string[] {
  const counts = new Map<string, number>();
  return positions.map(({ marketCode, symbol }) => {
    const instrument = `${marketCode} ${symbol}`;
    const count = (counts.get(instrument) ?? 0) + 1;
    counts.set(instrument, count);
    return `${instrument} ${count}`;
  });
}

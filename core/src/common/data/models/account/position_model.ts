import { CoreL10n } from '~/core/generated/l10n';
import { SecurityType } from '~/core/src/common/data/enums/security_type';
import { XNum } from '~/core/src/extensions/num_extension';
import { dateTime, enumOf, real, text } from '~/platform/fields';
import { fixedText, realText } from '~/platform/numbers';
import { record } from '~/platform/record';

/** A share as it is shown: 12.5 → "12,50%". */
export function shareText(percent: number): string {
  return `${fixedText(percent, 2).replace('.', ',')}%`;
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

  /** The price as its kind of security is quoted. */
  valuePrice(currency: string | null): string | null {
    if (this.price === null) return null;
    if (this.securityType === SecurityType.bond) return XNum.withPercent(this.price);
    if (this.securityType === SecurityType.future) return realText(this.price) + CoreL10n.current.p;
    return XNum.moneyFormat(this.price, { currency });
  }

  get symbolSize(): string | null {
    return this.size === null ? null : shareText(this.size);
  }
}

import { CoreL10n } from '~/core/generated/l10n';
import type { SecurityType } from '~/core/src/common/data/enums/security_type';
import { XNum } from '~/core/src/extensions/num_extension';

/** The number in what was typed as a price; null where there is none. */
export function parsePrice(text: string): number | null {
  const price = text.replace(/[^\d.,]/g, '').replaceAll(',', '.');
  return /^(?:\d+\.?\d*|\.\d+)$/.test(price) ? Number(price) : null;
}

/** Counts in millionths: fractions leave remainders where there are none. */
export function isMultipleOfTick(price: number, tick: number): boolean {
  const [counted, step] = [price, tick].map((value) => Math.round(value * 1_000_000)) as [number, number];
  return step === 0 || counted % step === 0;
}

interface PriceLimits {
  readonly minPrice: number | null;
  readonly maxPrice: number | null;
}

/** Where one of the limits is missing or 0 there are none. */
export function isWithinLimits(price: number, { minPrice, maxPrice }: PriceLimits): boolean {
  return !minPrice || !maxPrice || (minPrice <= price && price <= maxPrice);
}

/** A price as orders tell it: bonds in percent, futures and options in points, everything else in money. */
export function formatSymbolOrderPrice(price: number, type: SecurityType | null, currency: string | null): string {
  if (type === 'bond') return XNum.withPercent(price);
  if (type === 'future' || type === 'option') return XNum.moneyFormat(price, { symbol: '' }) + CoreL10n.current.p;
  return XNum.moneyFormat(price, { currency });
}

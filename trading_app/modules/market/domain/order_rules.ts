import { CoreL10n, type Language } from '~/core/generated/l10n';
import type { SecurityType } from '~/core/src/common/data/enums/security_type';
import type { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { currencySign, type MoneyFormat, priceDecimals, XNum } from '~/core/src/extensions/num_extension';

type PriceRules = Pick<SymbolModel, 'minPrice' | 'maxPrice'>;

/** The number in what was typed as a price; null where there is none. */
export function parsePrice(text: string): number | null {
  const price = text.replace(/[^\d.,]/g, '').replaceAll(',', '.');
  return /^(?:\d+\.?\d*|\.\d+)$/.test(price) ? Number(price) : null;
}

/** Null where no whole number above 0 was typed. */
export function parseLots(text: string): number | null {
  const lots = Number(text);
  return Number.isSafeInteger(lots) && lots > 0 ? lots : null;
}

/** Compares whole millionths: the remainder of fractions is inexact (floating point). */
export function isMultipleOfTick(price: number, tick: number): boolean {
  const [counted, step] = [price, tick].map((value) => Math.round(value * 1_000_000)) as [number, number];
  return step === 0 || counted % step === 0;
}

/** Where one of the limits is missing or 0 there are none. */
export function isWithinLimits(price: number, { minPrice, maxPrice }: PriceRules): boolean {
  return !minPrice || !maxPrice || (minPrice <= price && price <= maxPrice);
}

/** The sign behind a price that is no sum of money: bonds are quoted in percent, futures and options in points. */
export function quotedIn(type: SecurityType | null): string | null {
  if (type === 'bond') return '%';
  return type === 'future' || type === 'option' ? CoreL10n.current.p : null;
}

/** A price in percent or points, with its sign. Null where the price is a sum of money. */
export function priceInUnits(price: number, type: SecurityType | null, locale: Language = 'ru'): string | null {
  if (type === 'bond') return XNum.withPercent(price);
  const points = quotedIn(type);
  return points === null ? null : XNum.moneyFormat(price, { locale }) + points;
}

/** A price of a new order, an alert or an instrument. `quotedPrice` writes that of a position or a placed order. */
export function formatSymbolOrderPrice(
  price: number,
  type: SecurityType | null,
  currency: string | null,
  format: MoneyFormat = {},
): string {
  return priceInUnits(price, type, format.locale) ?? XNum.moneyFormat(price, { ...format, currency });
}

/** A price as lists and ideas tell it, alike in every language: "412.60 $", "98.50%". */
export function listedPrice(price: number, type: SecurityType | null, currency: string | null): string {
  const digits = price.toFixed(priceDecimals(price, 2));
  return digits + (quotedIn(type) ?? ` ${currencySign(currency)}`.trimEnd());
}

/** Why an instrument cannot be ordered at a price; the empty text when it can. */
export function priceError(price: number, symbol: SymbolModel, currency: string | null): string {
  const { priceMustBeInRange, valueMustBeMultipleOfPriceStep } = CoreL10n.current;
  const { tick, minPrice, maxPrice, securityType } = symbol;
  if (!isWithinLimits(price, symbol)) {
    const written = (limit: number | null) => formatSymbolOrderPrice(limit ?? 0, securityType, currency);
    return priceMustBeInRange(written(minPrice), written(maxPrice));
  }
  return tick !== null && tick > 0 && !isMultipleOfTick(price, tick) ? valueMustBeMultipleOfPriceStep(tick) : '';
}

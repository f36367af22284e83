import { CoreL10n } from '~/core/generated/l10n';
import type { SecurityType } from '~/core/src/common/data/enums/security_type';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import { XNum } from '~/core/src/extensions/num_extension';
import { XString } from '~/core/src/extensions/string_extension';
import { DateTime } from '~/platform/date_time';
import { formatShort } from '~/platform/formats';
import { roundTo } from '~/platform/numbers';
import { formatSymbolOrderPrice } from '~/trading_app/modules/market/domain/order_rules';

/** How figures read on an instrument's page. What is not known is a dash. */

type Figure = number | null;

/** Writes a value, or the dash. */
export function known<T>(format: (value: T) => string): (value: T | null) => string {
  return (value) => (value === null || value === '' ? CoreL10n.current.assetUnknown : format(value));
}

const toWhole = (value: number) => roundTo(value, 0) + 0;

/** Sources tell percentages as fractions or as they are: 0.62 and 62 both mean 62 %. */
const normalizePercent = (value: number): number => (Math.abs(value) <= 1 ? value * 100 : value);

export const wholePercent = (value: number): number => toWhole(normalizePercent(value));

export function formatMoney(value: Figure, currency: string | null): string {
  return known((known: number) => XNum.moneyFormat(known, { currency, locale: CoreL10n.locale }))(value);
}

export function formatPrice(price: Figure, type: SecurityType | null, currency: string | null): string {
  return known((known: number) => formatSymbolOrderPrice(known, type, currency, { locale: CoreL10n.locale }))(price);
}

/** Takes millions. */
export function formatCompactMoney(millions: Figure, currency: string | null): string {
  return known((known: number) => XNum.shortMoneyFormat(known * 1_000_000, currency, CoreL10n.locale))(millions);
}

export const formatVolume = known((value: number) => formatShort(value, CoreL10n.locale));

export const formatPercent = known((value: number) => `${wholePercent(value)}%`);

export function formatSignedPercent(value: number): string {
  const percent = roundTo(normalizePercent(value), 1) + 0;
  return `${value > 0 ? '+' : ''}${percent.toFixed(1)}%`;
}

export const formatDividendYieldPercent = known((value: number) => XNum.percentFormatLocalized(value, CoreL10n.locale));

/** A text that is no date stays as it is. */
export const formatDateString = known((text: string) => {
  const date = DateTime.tryParse(text);
  return date === null ? text : XDateTime.formatDate(date, 'd MMMM yyyy');
});

export const formatDividendFrequency = known((frequency: string) => {
  const messages = CoreL10n.current;
  const names = new Map([
    ['monthly', messages.assetDividendFrequencyMonthly],
    ['quarterly', messages.assetDividendFrequencyQuarterly],
    ['triannual', messages.assetDividendFrequencyTriannual],
    ['semiannual', messages.assetDividendFrequencySemiannual],
    ['annual', messages.assetDividendFrequencyAnnual],
    ['irregular', messages.assetDividendFrequencyIrregular],
  ]);
  const key = frequency.trim().toLowerCase();
  return names.get(key) ?? XString.capitalize(key);
});

export const fallbackText = (text: string | null): string => text?.trim() || CoreL10n.current.assetUnknown;

/** The host of a web address, without its "www.". */
export function extractDomain(address: string): string | null {
  try {
    const { hostname } = new URL(address.includes('://') ? address : `https://${address}`);
    return hostname.replace(/^www\./, '') || null;
  } catch {
    return null;
  }
}

/** "+2.5 $ • +0.84% today" */
export function formatChangeText(changePct: Figure, change: Figure, currency: string | null): string {
  const sign = (value: number) => (value > 0 ? '+' : '');
  const parts = [
    change !== null && sign(change) + formatMoney(change, currency),
    changePct !== null && `${sign(changePct)}${(roundTo(changePct, 2) + 0).toFixed(2)}%`,
  ].filter(Boolean);
  return parts.length === 0 ? '' : `${parts.join(' • ')} ${CoreL10n.current.today.toLowerCase()}`;
}

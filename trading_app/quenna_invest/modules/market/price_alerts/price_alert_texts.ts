import type { PriceAlertModel } from '~/core/src/common/data/models/price_alert/price_alert_model';
import type { DateTime } from '~/platform/date_time';
import { roundTo } from '~/platform/numbers';

/** How far the threshold lies from the price at which the alert was made, in whole percent. */
export function percentOf({ priceChangePct, price, createPrice }: PriceAlertModel): number {
  if (priceChangePct !== null) return roundTo(priceChangePct, 0);
  return price === null || !createPrice ? 0 : roundTo(((price - createPrice) / createPrice) * 100, 0);
}

/** "Quvanta Systems (QVTA)" */
export function titleOf({ symbolName, symbol }: PriceAlertModel): string {
  const name = symbolName?.trim() ?? '';
  const code = symbol?.split(':').at(-1) ?? '';
  return name && code && name !== code ? `${name} (${code})` : name || code;
}

/** When it fired. */
export function momentOf({ updateDate, createDate }: PriceAlertModel): DateTime | null {
  return (updateDate ?? createDate)?.toLocal() ?? null;
}

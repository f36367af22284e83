import { CoreL10n } from '~/core/generated/l10n';
import type { SecurityType } from '~/core/src/common/data/enums/security_type';
import { currencySign, priceDecimals } from '~/core/src/extensions/num_extension';
import { formatSymbolOrderPrice, quotedIn } from '~/trading_app/modules/market/domain/order_rules';

/** How an instrument is quoted. */
export interface AlertPriceFormat {
  readonly type: SecurityType | null;
  readonly currency: string | null;
  readonly decimals: number;
}

/** No instrument has more decimals than six. */
export const limitDecimals = (decimals: number) => Math.min(Math.max(decimals, 0), 6);

export const priceUnit = ({ type, currency }: Omit<AlertPriceFormat, 'decimals'>) =>
  quotedIn(type) ?? currencySign(currency);

export function alertPriceText(price: number, { type, currency, decimals }: AlertPriceFormat): string {
  const fixed = priceDecimals(price, limitDecimals(decimals));
  return formatSymbolOrderPrice(price, type, currency, { locale: CoreL10n.locale, fixed, keepDecimals: true });
}

import { CoreL10n } from '~/core/generated/l10n';
import { XNum } from '~/core/src/extensions/num_extension';

/** No instrument has more decimals than six. */
export const limitDecimals = (decimals: number) => Math.min(Math.max(decimals, 0), 6);

export function alertPriceText(price: number, currency: string, decimals: number): string {
  return XNum.moneyFormat(price, { currency, locale: CoreL10n.locale, fixed: decimals, keepDecimals: true });
}

import { CoreL10n } from '~/core/generated/l10n';
import { SecurityType } from '~/core/src/common/data/enums/security_type';
import { XNum } from '~/core/src/extensions/num_extension';
import { realText } from '~/platform/numbers';

/** A price as its kind of security is quoted: bonds in percent, futures in points, everything else in money. */
export function quotedPrice(price: number | null, type: SecurityType | null, currency: string | null): string | null {
  if (price === null) return null;
  if (type === SecurityType.bond) return XNum.withPercent(price);
  if (type === SecurityType.future) return realText(price) + CoreL10n.current.p;
  return XNum.moneyFormat(price, { currency });
}

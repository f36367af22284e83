import { CoreL10n } from '~/core/generated/l10n';
import { wireEnum } from '~/platform/wire_enum';

export const SecurityType = wireEnum('SecurityType', {
  stock: 'Stock',
  etf: 'ETF',
  future: 'Future',
  bond: 'Bond',
  option: 'Option',
  currency: 'Currency',
  cryptocurrency: 'Cryptocurrency',
  availableFunds: 'Available Funds',
  indexType: 'Index',
});
export type SecurityType = keyof typeof SecurityType.members;

const icons: Readonly<Record<SecurityType, string>> = {
  stock: 'stock',
  etf: 'etf',
  future: 'future',
  bond: 'bond',
  option: 'option',
  currency: 'currency',
  cryptocurrency: 'crypto',
  availableFunds: 'work',
  indexType: 'bond',
};

export const XSecureType = {
  /** Null is a kind that this version of the app does not know. */
  getName(type: SecurityType | null): string {
    const messages = CoreL10n.current;
    if (type === null) return messages.others;
    if (type === SecurityType.stock) return messages.stocks;
    return type === SecurityType.indexType ? messages.index : messages[type];
  },

  /** The path of an icon among the assets. */
  getIcon: (type: SecurityType): string => `assets/icons/${icons[type]}.svg`,
};

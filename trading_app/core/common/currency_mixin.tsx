import type { ReactNode } from 'react';
import { CoreL10n } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';

const currencies = [
  { code: 'RUB', sign: '₽', name: 'ruble', flag: 'russia' },
  { code: 'EUR', sign: '€', name: 'euro', flag: 'euro' },
  { code: 'USD', sign: '$', name: 'usDollar', flag: 'us' },
  { code: 'CNY', sign: '¥', name: 'cny', flag: 'china' },
  { code: 'AMD', sign: '֏', name: 'dram', flag: 'armenia' },
  { code: 'AED', sign: null, name: 'aed', flag: 'uae' },
] as const;

function find(codeOrSign: string) {
  const wanted = codeOrSign.toUpperCase();
  return currencies.find(({ code, sign }) => code === wanted || sign === wanted);
}

/** How screens show a currency that they know by its code or sign. */
export const CurrencyMixin = {
  /** An unknown currency is named as it was given. */
  getCurrencyName(codeOrSign: string): string {
    const currency = find(codeOrSign.trim());
    return currency === undefined ? codeOrSign : CoreL10n.current[currency.name];
  },

  /** Fills the box around it. Nothing for an unknown currency. */
  getCurrencyFlag(codeOrSign: string): ReactNode {
    const currency = find(codeOrSign);
    if (currency === undefined) return null;
    return <Picture path={`assets/icons/flags/${currency.flag}.svg`} width="100%" height="100%" fit="cover" />;
  },
};

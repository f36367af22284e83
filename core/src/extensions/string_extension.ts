import { pluralOf } from '~/core/generated/intl/plural';
import { CoreL10n } from '~/core/generated/l10n';

const russianPlural = pluralOf('ru');

export const XString = {
  isValidEmail: (text: string): boolean => /^[a-zA-Z0-9._%+-]+@[a-zA-Z0-9.-]+\.[a-zA-Z]{2,}$/.test(text),

  /** An address in one of the Russian zones. */
  isValidRuEmail: (text: string): boolean => /^[a-zA-Z0-9._%+-]+@[a-zA-Z0-9.-]+\.(ru|su|рф)$/.test(text),

  extractDigits: (text: string): string => text.replace(/\D/g, ''),

  capitalize: (text: string): string => text.charAt(0).toUpperCase() + text.slice(1),

  quotes: (text: string): string => `«${text}»`,

  /** "Срок" and 3 → "Срок 3 года". Counts by the Russian rule in every language. */
  formatYears(text: string, count: number): string {
    const { year, years, yearsOld } = CoreL10n.current;
    const word = russianPlural(count, { one: year, few: years, other: yearsOld });
    return `${text} ${count} ${word.toLowerCase()}`;
  },
};

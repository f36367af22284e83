import type { Language } from '~/platform/formats';

/** A text by count. A form that is left out falls back on `other`. */
interface PluralForms {
  readonly zero?: string;
  readonly one: string;
  readonly few?: string;
  readonly many?: string;
  readonly other: string;
}

type Category = 'one' | 'few' | 'many' | 'other';

// The browser's own plural rules may lack Armenian.
const categories: Record<Language, (count: number) => Category> = {
  ru(count) {
    if (!Number.isInteger(count)) return 'other';
    const last = count % 10;
    const isTeen = Math.trunc(count / 10) % 10 === 1;
    if (last === 1 && !isTeen) return 'one';
    return last >= 2 && last <= 4 && !isTeen ? 'few' : 'many';
  },
  en: (count) => (count === 1 ? 'one' : 'other'),
  hy: (count) => (count >= 0 && count < 2 ? 'one' : 'other'),
};

/** Makes the function with which a language's messages choose among their forms. */
export function pluralOf(language: Language) {
  const categoryOf = categories[language];
  return (count: number, forms: PluralForms): string => {
    if (count === 0 && forms.zero !== undefined) return forms.zero;
    if (count === 1) return forms.one;
    return forms[categoryOf(count)] ?? forms.other;
  };
}

import { CoreL10n, type Language } from '~/core/generated/l10n';

const cultureTags: Readonly<Record<Language, string>> = { ru: 'ru-RU', en: 'en-US', hy: 'hy-AM' };

export const XLocale = {
  /** The language as authorization requests name it. */
  cultureTag: (language: Language): string => cultureTags[language],

  /** Each in its own language, as in "Русский". */
  localizedName: (language: Language): string => CoreL10n.current[`${language}Language`],
};

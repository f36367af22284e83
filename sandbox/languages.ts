export const languages = ['ru', 'en', 'hy'] as const;
export type Language = (typeof languages)[number];

export type Texts = Readonly<Record<Language, string>>;

/** A string reads the same in every language. */
export type Text = string | Texts;

export const text = (ru: string, en: string, hy: string): Texts => ({ ru, en, hy });

/** In the language of a culture such as "hy-AM". */
export function textIn(culture: string, text: Text): string {
  if (typeof text === 'string') return text;
  return text[languages.find((language) => culture.startsWith(language)) ?? 'en'];
}

import { boolean, Field, integer, readObject, text } from '~/platform/fields';
import { record } from '~/platform/record';

type Translations = Readonly<Record<string, string>>;

function readTranslations(value: unknown): Translations {
  const { read } = text().required();
  return Object.fromEntries(Object.entries(readObject(value)).map(([language, name]) => [language, read(name)]));
}

/** A country, and what its phone numbers look like. */
export class Country extends record('Country', {
  name: text('name').required(),
  /** The name by language: "ru", "pt_BR", "sr-Latn". */
  nameTranslations: new Field<Translations>('nameTranslations', readTranslations).required(),
  /** An emoji. */
  flag: text('flag').required(),
  /** ISO 3166-1, two letters. */
  code: text('code').required(),
  /** Without the plus sign. */
  dialCode: text('dialCode').required(),
  regionCode: text('regionCode').or(''),
  /** The least number of digits after the dial code. */
  minLength: integer('minLength').required(),
  maxLength: integer('maxLength').required(),
  isPreferred: boolean('isPreferred').or(false),
}) {
  localizedName(language: string): string {
    return this.nameTranslations[language] ?? this.name;
  }
}

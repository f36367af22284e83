import { Country } from '~/core/src/common/data/models/country/country';

const LETTER_A = 0x1f1e6;

/** The emoji is made of the two letters of the country's code. */
function flagOf(code: string): string {
  return String.fromCodePoint(...[...code].map((letter) => LETTER_A + letter.charCodeAt(0) - 'A'.charCodeAt(0)));
}

/** The countries and territories that a phone number can belong to. */
export class CountryLocalDataSource {
  async getCountriesList(): Promise<Country[]> {
    const { default: table } = await import('./countries.tsv?raw');
    const [titles = [], ...rows] = table
      .trimEnd()
      .split('\n')
      .map((line) => line.split('\t'));
    const languages = titles.slice(5);
    return rows.map(([code = '', dialCode = '', minLength, maxLength, name = '', ...translations]) => {
      return new Country({
        name,
        nameTranslations: Object.fromEntries(
          languages.map((language, index) => [language, translations[index] ?? name]),
        ),
        flag: flagOf(code),
        code,
        dialCode,
        minLength: Number(minLength),
        maxLength: Number(maxLength),
        isPreferred: code === 'KZ',
      });
    });
  }
}

import { Country } from '~/core/src/common/data/models/country/country';
import { countryFlagEmoji } from '~/core/src/components/countries/country_flag_emoji';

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
        flag: countryFlagEmoji(code),
        code,
        dialCode,
        minLength: Number(minLength),
        maxLength: Number(maxLength),
        isPreferred: code === 'KZ',
      });
    });
  }
}

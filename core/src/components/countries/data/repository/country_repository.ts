import { Country } from '~/core/src/common/data/models/country/country';
import type { CountryLocalDataSource } from '~/core/src/components/countries/data/source/countries_source';
import { decodeJson, encodeJson } from '~/platform/json';
import { preferences } from '~/platform/preferences';

/** The table of countries, and the one that the user chose last. */
export class CountryRepository {
  private countries: readonly Country[] | undefined;

  constructor(private readonly source: CountryLocalDataSource) {}

  async getCountries(): Promise<readonly Country[]> {
    this.countries ??= await this.source.getCountriesList();
    return this.countries;
  }

  /** One that cannot be read counts as none. */
  async getSavedCountry(): Promise<Country | null> {
    const text = await preferences.getText('country');
    try {
      return text === null ? null : Country.fromJson(decodeJson(text));
    } catch {
      return null;
    }
  }

  saveCountry(country: Country): Promise<void> {
    return preferences.setText('country', encodeJson(country.toJson()));
  }
}

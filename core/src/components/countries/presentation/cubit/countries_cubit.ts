import { launch } from '~/core/src/common/config/launch';
import type { Country } from '~/core/src/common/data/models/country/country';
import { CountryRepository } from '~/core/src/components/countries/data/repository/country_repository';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { Cubit } from '~/platform/state_holder';

export class CountriesState extends record('CountriesState', {
  isLoading: value(false),
  countries: value<readonly Country[]>([]),
  searchedCountries: value<readonly Country[]>([]),
  searchQuery: value(''),
  /** The country to begin with: the last choice, or Armenia. */
  selectedCounty: value<Country | null>(null),
}) {}

function isSameCode(country: Country, code: string): boolean {
  return country.code.toLowerCase() === code.toLowerCase();
}

function hasSameNumbers(country: Country, other: Country): boolean {
  const { dialCode, minLength, maxLength } = country;
  return dialCode === other.dialCode && minLength === other.minLength && maxLength === other.maxLength;
}

/** Looks for a part of the name, or for the beginning of "+374" or "AM". */
function matches(country: Country, query: string, language: string): boolean {
  const names = [country.localizedName(language), country.name];
  if (names.some((name) => name.toLowerCase().includes(query))) return true;
  const code = query.replace(/[\s+\-()]/g, '');
  return code !== '' && (country.dialCode.startsWith(code) || country.code.toLowerCase().startsWith(code));
}

export class CountriesCubit extends Cubit<CountriesState> {
  private readonly repository = sl(CountryRepository);
  private searchLanguage = '';

  constructor() {
    super(new CountriesState());
    void this.get();
  }

  async get(): Promise<void> {
    const saved = await this.repository.getSavedCountry();
    await launch(this.repository.getCountries(), {
      loading: (isLoading) => this.change({ isLoading }),
      resultData: (countries) => {
        const found = countries.find((country) => isSameCode(country, saved?.code ?? 'am'));
        const selectedCounty = found ?? saved;
        // A choice from an earlier version of the table.
        if (found !== undefined && saved !== null && !hasSameNumbers(found, saved)) this.saveCountry(found);
        // Race: what was typed before the table had loaded has found nothing yet.
        const searchedCountries = this.search(countries, this.state.searchQuery);
        this.change({ countries, selectedCounty, searchedCountries });
      },
    });
  }

  onSearch(text: string, language: string): void {
    this.searchLanguage = language;
    const searchQuery = text.trim().toLowerCase();
    const searchedCountries = this.search(this.state.countries, searchQuery);
    this.change({ searchQuery, searchedCountries });
  }

  saveCountry(country: Country): void {
    void this.repository.saveCountry(country);
  }

  private search(countries: readonly Country[], query: string): readonly Country[] {
    return query === '' ? [] : countries.filter((country) => matches(country, query, this.searchLanguage));
  }
}

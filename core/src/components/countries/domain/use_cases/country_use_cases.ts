import type { Country } from '~/core/src/common/data/models/country/country';
import type { CountryRepository } from '~/core/src/components/countries/data/repository/country_repository';

export class GetCountriesUseCase {
  constructor(private readonly repository: CountryRepository) {}

  execute(): Promise<readonly Country[]> {
    return this.repository.getCountries();
  }
}

/** The country that the user chose last. */
export class GetCountryUseCase {
  constructor(private readonly repository: CountryRepository) {}

  execute(): Promise<Country | null> {
    return this.repository.getSavedCountry();
  }
}

export class SaveCountryUseCase {
  constructor(private readonly repository: CountryRepository) {}

  execute(country: Country): Promise<void> {
    return this.repository.saveCountry(country);
  }
}

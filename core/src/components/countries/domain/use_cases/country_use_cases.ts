import type { Country } from '~/core/src/common/data/models/country/country';
import { CountryRepository } from '~/core/src/components/countries/data/repository/country_repository';
import { sl, UseCase } from '~/platform/locator';

export class GetCountriesUseCase extends UseCase {
  private readonly repository = sl(CountryRepository);

  execute(): Promise<readonly Country[]> {
    return this.repository.getCountries();
  }
}

/** The country that the user chose last. */
export class GetCountryUseCase extends UseCase {
  private readonly repository = sl(CountryRepository);

  execute(): Promise<Country | null> {
    return this.repository.getSavedCountry();
  }
}

export class SaveCountryUseCase extends UseCase {
  private readonly repository = sl(CountryRepository);

  execute(country: Country): Promise<void> {
    return this.repository.saveCountry(country);
  }
}

import type { Country } from '~/core/src/common/data/models/country/country';
import type { CountryRepository } from '~/core/src/components/countries/data/repository/country_repository';

export class SaveCountryUseCase {
  constructor(private readonly repository: CountryRepository) {}

  execute(country: Country): Promise<void> {
    return this.repository.saveCountry(country);
  }
}

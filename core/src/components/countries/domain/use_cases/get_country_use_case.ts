import type { Country } from '~/core/src/common/data/models/country/country';
import type { CountryRepository } from '~/core/src/components/countries/data/repository/country_repository';

export class GetCountryUseCase {
  constructor(private readonly repository: CountryRepository) {}

  execute(): Promise<Country | null> {
    return this.repository.getSavedCountry();
  }
}

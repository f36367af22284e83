import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { CountryRepository } from '~/core/src/components/countries/data/repository/country_repository';
import { CountryLocalDataSource } from '~/core/src/components/countries/data/source/countries_source';
import { CountriesCubit } from '~/core/src/components/countries/presentation/cubit/countries_cubit';
import { locator } from '~/platform/locator';

/** Registers what the shared package brings for all screens after the first. */
export function registerCoreFeatures(): void {
  locator.lazySingleton(MainApiService, () => MainApiService.create());
  locator.lazySingleton(CountryRepository, () => new CountryRepository(new CountryLocalDataSource()));
  locator.factory(CountriesCubit, () => new CountriesCubit());
}

import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { CoreRemoteConfig } from '~/core/src/common/data/remote_config/core_remote_config';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { CoreSecureStorage } from '~/core/src/common/data/storage/core_secure_storage';
import { ConnectionRepository } from '~/core/src/components/auth/data/repository/connection_repository';
import { CreateConnectionUseCase } from '~/core/src/components/auth/domain/use_cases/create_connection_use_case';
import { CreateOrGetSessionUseCase } from '~/core/src/components/auth/domain/use_cases/create_or_get_session_use_case';
import { CountryRepository } from '~/core/src/components/countries/data/repository/country_repository';
import { CountryLocalDataSource } from '~/core/src/components/countries/data/source/countries_source';
import {
  GetCountriesUseCase,
  GetCountryUseCase,
  SaveCountryUseCase,
} from '~/core/src/components/countries/domain/use_cases/country_use_cases';
import { CountriesCubit } from '~/core/src/components/countries/presentation/cubit/countries_cubit';
import { locator, sl } from '~/platform/locator';
import { RemoteConfig } from '~/platform/remote_config';
import { SecureStore } from '~/platform/secure_store';

/** What the shared package brings. */
export const CorePackageModule = {
  async init(): Promise<void> {
    await locator.awaited(RemoteConfig, async () => {
      const remoteConfig = new RemoteConfig();
      await remoteConfig.restore();
      return remoteConfig;
    });
    locator.singleton(SecureStore, new SecureStore());
    locator.lazySingleton(MainApiService, () => MainApiService.create());
    locator.lazySingleton(CoreRemoteConfig, () => new CoreRemoteConfig());
    locator.lazySingleton(CoreAppStorage, () => new CoreAppStorage());
    locator.lazySingleton(CoreSecureStorage, () => new CoreSecureStorage(sl(SecureStore)));

    locator.lazySingleton(ConnectionRepository, () => new ConnectionRepository(sl(MainApiService)));
    locator.factory(
      CreateOrGetSessionUseCase,
      () => new CreateOrGetSessionUseCase(sl(ConnectionRepository), sl(CoreSecureStorage)),
    );
    locator.factory(CreateConnectionUseCase, () => new CreateConnectionUseCase(sl(ConnectionRepository)));

    locator.lazySingleton(CountryRepository, () => new CountryRepository(new CountryLocalDataSource()));
    locator.factory(GetCountriesUseCase, () => new GetCountriesUseCase(sl(CountryRepository)));
    locator.factory(SaveCountryUseCase, () => new SaveCountryUseCase(sl(CountryRepository)));
    locator.factory(GetCountryUseCase, () => new GetCountryUseCase(sl(CountryRepository)));
    locator.factory(
      CountriesCubit,
      () => new CountriesCubit(sl(GetCountriesUseCase), sl(SaveCountryUseCase), sl(GetCountryUseCase)),
    );
  },
};

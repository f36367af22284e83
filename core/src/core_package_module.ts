import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { CoreRemoteConfig } from '~/core/src/common/data/remote_config/core_remote_config';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { CoreSecureStorage } from '~/core/src/common/data/storage/core_secure_storage';
import { ConnectionRepository } from '~/core/src/components/auth/data/repository/connection_repository';
import { CountryRepository } from '~/core/src/components/countries/data/repository/country_repository';
import { CountryLocalDataSource } from '~/core/src/components/countries/data/source/countries_source';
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

    locator.lazySingleton(CountryRepository, () => new CountryRepository(new CountryLocalDataSource()));
    locator.factory(CountriesCubit, () => new CountriesCubit());
  },
};

import { CorePackageModule } from '~/core/src/core_package_module';
import { locator, sl } from '~/platform/locator';
import { SecureStore } from '~/platform/secure_store';
import { ConnectivityCubit } from '~/trading_app/core/connectivity/connectivity_cubit';
import { Analytics } from '~/trading_app/core/logging/analytics';
import { LogService } from '~/trading_app/core/logging/log_service';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { SettingsBloc } from '~/trading_app/modules/profile/presentation/settings/settings_bloc';
import { AppRouter } from '~/trading_app/navigation/app_router';

/**
 * Registers what the first screen needs, before there is any. `feature_module.ts` registers the rest while the user
 * looks at it.
 */
export async function setup(): Promise<void> {
  await CorePackageModule.init();
  locator.singleton(SecureStorage, new SecureStorage(sl(SecureStore)));
  locator.lazySingleton(AppRouter, () => new AppRouter());
  locator.lazySingleton(Analytics, () => new Analytics());
  locator.singleton(LogService, new LogService());
  locator.singleton(AppRemoteConfig, new AppRemoteConfig());
  locator.singleton(ConnectivityCubit, new ConnectivityCubit());
  locator.lazySingleton(SettingsBloc, () => new SettingsBloc());
}

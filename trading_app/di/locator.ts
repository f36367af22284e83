import { CorePackageModule } from '~/core/src/core_package_module';
import { Biometrics } from '~/platform/biometrics';
import { locator, sl } from '~/platform/locator';
import { SecureStore } from '~/platform/secure_store';
import { ConnectivityCubit } from '~/trading_app/core/connectivity/connectivity_cubit';
import { Analytics } from '~/trading_app/core/logging/analytics';
import { LogService } from '~/trading_app/core/logging/log_service';
import { FirebaseMessagingService } from '~/trading_app/core/push/firebase_messaging_service';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { AppRouter } from '~/trading_app/navigation/app_router';
import { registerApiServices } from './api_service_module';
import { registerRepositories } from './repository_module';
import { registerStateHolders } from './state_holder_module';
import { registerUseCases } from './use_case_module';

/** Registers everything that `sl` finds. Runs once, before there is any screen. */
export async function setup(): Promise<void> {
  await CorePackageModule.init(locator);
  locator.singleton(SecureStorage, new SecureStorage(sl(SecureStore)));
  locator.singleton(Biometrics, new Biometrics());
  locator.lazySingleton(AppRouter, () => new AppRouter());
  locator.lazySingleton(Analytics, () => new Analytics());
  locator.singleton(FirebaseMessagingService, new FirebaseMessagingService());
  locator.singleton(LogService, new LogService());
  locator.singleton(AppRemoteConfig, new AppRemoteConfig());
  void sl(AppRemoteConfig).init();
  locator.singleton(ConnectivityCubit, new ConnectivityCubit());
  registerApiServices();
  registerRepositories();
  registerUseCases();
  registerStateHolders();
}

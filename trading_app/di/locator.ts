import { CorePackageModule } from '~/core/src/core_package_module';
import { locator, sl } from '~/platform/locator';
import { SecureStore } from '~/platform/secure_store';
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
  locator.lazySingleton(AppRouter, () => new AppRouter());
  registerApiServices();
  registerRepositories();
  registerUseCases();
  registerStateHolders();
}

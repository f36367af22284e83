import { BrokerEnv } from '~/core/src/common/config/enums/broker_env';
import { CoreRemoteConfig } from '~/core/src/common/data/remote_config/core_remote_config';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { CoreSecureStorage } from '~/core/src/common/data/storage/core_secure_storage';
import { locator, sl } from '~/platform/locator';
import { RemoteConfig } from '~/platform/remote_config';
import { SecureStore } from '~/platform/secure_store';

/** Registers what the shared package brings for the first screen; the rest is in `core_feature_module.ts`. */
export const CorePackageModule = {
  async init(): Promise<void> {
    await locator.awaited(RemoteConfig, async () => {
      const remoteConfig = new RemoteConfig(BrokerEnv.isConfiguredIn);
      await remoteConfig.restore();
      return remoteConfig;
    });
    locator.singleton(SecureStore, new SecureStore());
    locator.lazySingleton(CoreRemoteConfig, () => new CoreRemoteConfig());
    locator.lazySingleton(CoreAppStorage, () => new CoreAppStorage());
    locator.lazySingleton(CoreSecureStorage, () => new CoreSecureStorage(sl(SecureStore)));
  },
};

import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { packageInfo } from '~/platform/device';
import { sl, UseCase } from '~/platform/locator';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';

const VERSION = /^\d+(\.\d+)*$/;

/** Whether the offered version is later than the installed one. Versions that cannot be compared are no update. */
export function isLater(offered: string, installed: string): boolean {
  if (!VERSION.test(offered) || !VERSION.test(installed)) return false;
  const wanted = offered.split('.').map(Number);
  const present = installed.split('.').map(Number);
  if (present.length < wanted.length) return false;
  const step = wanted.map((part, index) => part - (present[index] ?? 0)).find((difference) => difference !== 0);
  return step !== undefined && step > 0;
}

/** Looks for a later version of the app than the installed one. Null when there is none. */
export class FindUpdateUseCase extends UseCase {
  private readonly remoteConfig = sl(AppRemoteConfig);
  private readonly appStorage = sl(CoreAppStorage);

  async execute(): Promise<{ readonly isRequired: boolean } | null> {
    const { version } = await packageInfo();
    const isTest = (await this.appStorage.getTraderEnv()) === 'dev';
    const { testCurrentVersion, prodCurrentVersion, testMinimalVersion, prodMinimalVersion } = this.remoteConfig;
    if (!isLater(isTest ? testCurrentVersion : prodCurrentVersion, version)) return null;
    return { isRequired: isLater(isTest ? testMinimalVersion : prodMinimalVersion, version) };
  }
}

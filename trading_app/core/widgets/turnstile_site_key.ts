import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { sl } from '~/platform/locator';
import { settings } from '~/platform/settings';

/** The key by which the captcha service knows the app, in the environment that is used now. */
export async function turnstileSiteKey(): Promise<string> {
  return settings().captcha.siteKeys[await sl(CoreAppStorage).getTraderEnv()];
}

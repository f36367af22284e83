import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { sl } from '~/platform/locator';
import type { DisableFeatureModel } from './remote_config_models';

/** What the client reads where operators have switched a feature off for their language; null where it is on. */
export async function whySwitchedOff(switches: readonly DisableFeatureModel[]): Promise<string | null> {
  const language = (await sl(CoreAppStorage).getLocale()) ?? 'ru';
  return switches.find(({ lang, disabled }) => disabled && lang === language)?.message ?? null;
}

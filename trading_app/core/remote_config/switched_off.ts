import { CoreL10n } from '~/core/generated/l10n';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { sl } from '~/platform/locator';
import type { DisableFeatureModel } from './remote_config_models';

/** What the client reads where operators have switched a feature off for their language; null where it is on. */
export async function whySwitchedOff(switches: readonly DisableFeatureModel[]): Promise<string | null> {
  const language = (await sl(CoreAppStorage).getLocale()) ?? 'ru';
  const found = switches.find(({ lang, disabled }) => disabled && lang === language);
  if (found === undefined) return null;
  // Without any text the button would seem dead.
  return found.message || CoreL10n.current.serviceSuspended;
}

import type { Language } from '~/core/generated/l10n';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { sl, UseCase } from '~/platform/locator';
import { preferences } from '~/platform/preferences';
import { Turns } from '~/platform/turns';
import { l } from '~/trading_app/core/logging/log_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';

/** Set while the broker has yet to hear of the language. */
const UNTOLD = 'culture_untold';

/** Without this queue, two quick changes would race, and the broker could keep the first one. */
const turns = new Turns();

/** Tells the broker the client's language and country. */
export class SetCultureUseCase extends UseCase {
  private readonly api = sl(MainApiService);
  private readonly secureStorage = sl(SecureStorage);
  private readonly appStorage = sl(CoreAppStorage);

  /**
   * Answers with the language, also where telling the broker failed: the next start of the app tries again. Null at a
   * start when the broker knows the language already.
   */
  execute({ isStart = false } = {}): Promise<Language | null> {
    return turns.take(async () => (isStart && !(await preferences.getFlag(UNTOLD)) ? null : this.tell()));
  }

  private async tell(): Promise<Language> {
    const device = new Intl.Locale(navigator.language);
    const language = (await this.appStorage.getLocale()) ?? device.language;
    try {
      await preferences.setFlag(UNTOLD, true);
      const userId = await this.secureStorage.getUserId();
      if (userId !== null) await this.api.changeLocale(`${language}-${device.region ?? 'Unknown'}`, String(userId));
      await preferences.setFlag(UNTOLD, false);
    } catch (error) {
      l('SetCultureUseCase', 'the broker was not told', error);
    }
    return language as Language;
  }
}

import { CoreL10n, type Language } from '~/core/generated/l10n';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { sl, UseCase } from '~/platform/locator';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';

/** The language chosen last; at the very first start the device's own, or English. */
export class GetLocaleUseCase extends UseCase {
  private readonly appStorage = sl(CoreAppStorage);

  async execute(): Promise<Language> {
    const stored = await this.appStorage.getLocale();
    if (stored !== null) return stored as Language;
    const { language } = new Intl.Locale(navigator.language);
    const locale = CoreL10n.isSupported(language) ? (language as Language) : 'en';
    await this.appStorage.setLocale(locale);
    return locale;
  }
}

export class SetLocaleUseCase extends UseCase {
  private readonly appStorage = sl(CoreAppStorage);

  execute(locale: Language): Promise<void> {
    return this.appStorage.setLocale(locale);
  }
}

/** Tells the broker the client's language and country. */
export class SetCultureUseCase extends UseCase {
  private readonly api = sl(MainApiService);
  private readonly secureStorage = sl(SecureStorage);
  private readonly appStorage = sl(CoreAppStorage);

  async execute(): Promise<void> {
    const userId = await this.secureStorage.getUserId();
    if (userId === null) return;
    const device = new Intl.Locale(navigator.language);
    const language = (await this.appStorage.getLocale()) ?? device.language;
    await this.api.changeLocale(`${language}-${device.region ?? 'Unknown'}`, String(userId));
  }
}

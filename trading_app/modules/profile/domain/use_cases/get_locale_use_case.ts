import { CoreL10n, type Language } from '~/core/generated/l10n';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { sl, UseCase } from '~/platform/locator';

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

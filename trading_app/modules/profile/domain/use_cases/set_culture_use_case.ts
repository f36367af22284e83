import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { sl, UseCase } from '~/platform/locator';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';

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

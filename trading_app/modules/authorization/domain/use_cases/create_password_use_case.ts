import { XLocale } from '~/core/src/extensions/locale_extension';
import { sl, UseCase } from '~/platform/locator';
import { AuthApiService } from '~/trading_app/core/network/api_services/auth_api_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import type { CreatePasswordResponse } from '~/trading_app/modules/authorization/data/models/create_password_response';
import { AuthParams } from './login_use_case';

export class CreatePasswordParams extends AuthParams {}

/** Makes a phone number that was confirmed by SMS a client, and keeps what the home broker knows the client by. */
export class CreatePasswordUseCase extends UseCase {
  private readonly api = sl(AuthApiService);
  private readonly secureStorage = sl(SecureStorage);

  async execute({ login, password, otpCode, locale }: CreatePasswordParams): Promise<CreatePasswordResponse> {
    const culture = XLocale.cultureTag(locale ?? 'ru');
    const response = await this.api.createPassword({ login, password, otp: otpCode, culture });
    await Promise.all([
      response.apiKey && this.secureStorage.setApiKey(response.apiKey),
      response.userId !== null && this.secureStorage.setUserId(response.userId),
    ]);
    return response;
  }
}

import { XLocale } from '~/core/src/extensions/locale_extension';
import { sl, UseCase } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { orFindDone } from '~/trading_app/core/common/is_answered';
import { AuthApiService } from '~/trading_app/core/network/api_services/auth_api_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { AuthParams, keepClient, LoginParams, LoginUseCase } from './login_use_case';

export class CreatePasswordParams extends AuthParams {}

/** Registers a client whose phone number an SMS code has confirmed, and stores their credentials. */
export class CreatePasswordUseCase extends UseCase {
  private readonly api = sl(AuthApiService);
  private readonly secureStorage = sl(SecureStorage);
  private readonly signIn = sl(LoginUseCase);

  /** Answers with the client's identifier. */
  async execute(params: CreatePasswordParams): Promise<Id | null> {
    const { login, password, otpCode, locale } = params;
    const culture = XLocale.cultureTag(locale ?? 'ru');
    const creating = this.api.createPassword({ login, password, otp: otpCode, culture });
    const client = await orFindDone(creating, () => this.canSignIn(params));
    if (client !== null) await keepClient(client, params);
    return this.secureStorage.getUserId();
  }

  /** Whether a request whose answer was lost has registered the client: then the new password signs them in. */
  private async canSignIn({ phone, password, locale }: CreatePasswordParams): Promise<boolean> {
    await this.signIn.execute(new LoginParams({ phone, password, locale }));
    return true;
  }
}

import { XLocale } from '~/core/src/extensions/locale_extension';
import { sl, UseCase } from '~/platform/locator';
import { AuthApiService } from '~/trading_app/core/network/api_services/auth_api_service';
import { GetLocaleUseCase } from '~/trading_app/modules/profile/domain/use_cases/get_locale_use_case';
import { AuthParams } from './login_use_case';

export class ResetPasswordParams extends AuthParams {}

/** Replaces the password of a client who has confirmed their phone number with an SMS code. */
export class ResetPasswordUseCase extends UseCase {
  private readonly api = sl(AuthApiService);
  private readonly getLocale = sl(GetLocaleUseCase);

  async execute({ login, password, otpCode }: ResetPasswordParams): Promise<void> {
    const culture = XLocale.cultureTag(await this.getLocale.execute());
    await this.api.resetPassword({ login, password, otp: otpCode, culture });
  }
}

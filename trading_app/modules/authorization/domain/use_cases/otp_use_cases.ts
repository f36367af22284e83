import { XLocale } from '~/core/src/extensions/locale_extension';
import { XString } from '~/core/src/extensions/string_extension';
import { boolean, secretText } from '~/platform/fields';
import { sl, UseCase } from '~/platform/locator';
import { record } from '~/platform/record';
import { AuthApiService } from '~/trading_app/core/network/api_services/auth_api_service';
import { GetLocaleUseCase } from '~/trading_app/modules/profile/domain/use_cases/get_locale_use_case';

/** The statuses that answer a right SMS code. They decide which page follows. */
const VERIFIED = [200, 204, 205, 206];

export class SendOtpParams extends record('SendOtpParams', {
  /** As typed. */
  phone: secretText().required(),
  /** Whether the code is for a new password, and not for signing in. */
  reset: boolean().required(),
  /** Good for one request. */
  turnstileToken: secretText().or(''),
}) {
  get numbersOnlyPhone(): string {
    return XString.extractDigits(this.phone);
  }
}

export class VerifyOtpParams extends record('VerifyOtpParams', {
  /** As typed. */
  phone: secretText().required(),
  code: secretText().required(),
}) {}

export class SendOtpUseCase extends UseCase {
  private readonly api = sl(AuthApiService);
  private readonly getLocale = sl(GetLocaleUseCase);

  async execute({ numbersOnlyPhone, reset, turnstileToken }: SendOtpParams): Promise<void> {
    const culture = XLocale.cultureTag(await this.getLocale.execute());
    await this.api.sendOtp({ login: `+${numbersOnlyPhone}`, culture, reset, captchaToken: turnstileToken });
  }
}

/** Checks an SMS code. Answers with the status, which tells where the client goes on. */
export class VerifyOtpUseCase extends UseCase {
  private readonly api = sl(AuthApiService);
  private readonly getLocale = sl(GetLocaleUseCase);

  async execute({ phone, code }: VerifyOtpParams): Promise<number> {
    const culture = XLocale.cultureTag(await this.getLocale.execute());
    const login = `+${XString.extractDigits(phone)}`;
    const { status } = await this.api.verifyOtp({ login, otp: code, culture });
    if (!VERIFIED.includes(status)) throw new Error('Something went wrong at verifying OTP code');
    return status;
  }
}

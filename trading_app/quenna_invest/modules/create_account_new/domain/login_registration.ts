import { CoreL10n } from '~/core/generated/l10n';
import { ShownError } from '~/core/src/common/config/launch';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { XResponse } from '~/core/src/extensions/response_extension';
import { HttpFailure } from '~/platform/http/client';
import { sl } from '~/platform/locator';
import { orFindDone } from '~/trading_app/core/common/is_answered';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { QuennaInvestAuthUseCase } from '~/trading_app/modules/authorization/domain/use_cases/quenna_invest_auth_use_case';
import { CAPTCHA_REFUSED } from '~/trading_app/modules/authorization/presentation/otp/send_otp_error';
import { cabinetLanguage } from './cabinet_language';

/** Registers the client's login at the cabinet with the code that was sent to their phone. */
export class LoginRegistration {
  private readonly api = sl(CabinApiService);
  private readonly secureStorage = sl(SecureStorage);
  private readonly appStorage = sl(CoreAppStorage);
  private readonly signIn = sl(QuennaInvestAuthUseCase);
  private confirmation: string | null = null;
  private isRegistered = false;

  private constructor(
    private readonly login: string,
    /** Came in answer to the request for the code. The cabinet wants it back together with the code. */
    private readonly token: string,
  ) {}

  /** Requests the code. */
  static async begin(login: string, turnstileToken: string): Promise<LoginRegistration> {
    try {
      return new LoginRegistration(login, await sl(CabinApiService).registerPhone(login, turnstileToken));
    } catch (failure) {
      const answer = failure instanceof HttpFailure ? failure.answer : null;
      const isCaptchaRefused = answer !== null && XResponse.parsedCode(answer) === CAPTCHA_REFUSED;
      throw isCaptchaRefused ? new ShownError(CoreL10n.current.turnstileFailed) : failure;
    }
  }

  /**
   * A retry after a failure does not repeat the steps that have succeeded. Answers with null, or with the reason why
   * the client needs another password first.
   */
  async finish(confirmationCode: string): Promise<string | null> {
    const { login, token } = this;
    this.confirmation ??= await this.api.confirmLogin({ login, confirmationCode, token });
    const password = await this.secureStorage.getPassword();
    if (!password) return CoreL10n.current.velkorOpenAccountPasswordNotFound;
    if (!this.isRegistered) {
      const refusal = await SessionEnd.guard(this.register(password, this.confirmation));
      if (refusal !== null) return refusal;
    }
    this.isRegistered = true;
    const { jwt } = await this.signIn.execute({ login, password });
    if (!jwt) throw new Error('The sign-on gave no token');
    return null;
  }

  private async register(password: string, token: string): Promise<string | null> {
    const { login } = this;
    const languageId = cabinetLanguage((await this.appStorage.getLocale()) ?? 'ru');
    const registering = this.api.registerLogin({ login, password, token, languageId });
    // If the answer is lost, a sign-in finds out: it succeeds only once the login is registered.
    const answer = await orFindDone(registering, async () =>
      Boolean((await this.signIn.execute({ login, password })).jwt),
    );
    if (answer?.passwordAccepted !== false) return null;
    const reasons = [answer.warning, ...answer.suggestions].filter(Boolean).join('\n');
    return reasons || CoreL10n.current.velkorOpenAccountPasswordNotAccepted;
  }
}

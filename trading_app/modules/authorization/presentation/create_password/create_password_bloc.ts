import { CoreL10n } from '~/core/generated/l10n';
import type { StateStatus } from '~/core/src/common/config/enums/state_status';
import { launch } from '~/core/src/common/config/launch';
import { AppValidators } from '~/core/src/common/config/validators/app_validators';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { secretText, value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { record } from '~/platform/record';
import type { PageRouter } from '~/platform/router/page_router';
import { settings } from '~/platform/settings';
import { Cubit } from '~/platform/state_holder';
import { l } from '~/trading_app/core/logging/log_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import {
  CreatePasswordParams,
  CreatePasswordUseCase,
} from '~/trading_app/modules/authorization/domain/use_cases/create_password_use_case';
import { LoginParams, LoginUseCase } from '~/trading_app/modules/authorization/domain/use_cases/login_use_case';
import {
  ResetPasswordParams,
  ResetPasswordUseCase,
} from '~/trading_app/modules/authorization/domain/use_cases/reset_password_use_case';
import { GetLocaleUseCase } from '~/trading_app/modules/profile/domain/use_cases/get_locale_use_case';

/** Someone new, a client who needs another password, or one whom the partner bank knows. */
type CreatePasswordPurpose = 'registration' | 'recovery' | 'bankClient';

export interface CreatePasswordRouteArgs {
  phone: string;
  /** The SMS code that confirmed the phone. */
  otpCode: string;
  purpose?: CreatePasswordPurpose;
  /** For clients who are signed in, and stay so: leads on once the password is changed. */
  onChanged?: (router: PageRouter) => void;
}

export class CreatePasswordState extends record('CreatePasswordState', {
  password1: secretText().or(''),
  password2: secretText().or(''),
  status: value<StateStatus>('initial'),
  /** Why the last request failed. Told once. */
  message: value(''),
  /** What is wrong with the passwords. */
  passwordMessage: value(''),
}) {
  get isPasswordsValid(): boolean {
    return this.password1 === this.password2 && AppValidators.passwordValidator(this.password1) === null;
  }
}

export class CreatePasswordBloc extends Cubit<CreatePasswordState> {
  private readonly createPassword = sl(CreatePasswordUseCase);
  private readonly resetPassword = sl(ResetPasswordUseCase);
  private readonly login = sl(LoginUseCase);
  private readonly getLocale = sl(GetLocaleUseCase);
  private readonly api = sl(MainApiService);
  private readonly secureStorage = sl(SecureStorage);

  constructor(private readonly given: CreatePasswordRouteArgs) {
    super(new CreatePasswordState());
  }

  onPassword1Changed(password1: string): void {
    this.change({ password1, passwordMessage: '' });
  }

  onPassword2Changed(password2: string): void {
    this.change({ password2, passwordMessage: '' });
  }

  async submit(): Promise<void> {
    const { status, password1, password2, isPasswordsValid } = this.state;
    if (status !== 'initial') return;
    if (!isPasswordsValid) {
      const { passwordsAreNotMatching, incorrectPassword } = CoreL10n.current;
      const passwordMessage = password1 === password2 ? incorrectPassword : passwordsAreNotMatching;
      this.change({ passwordMessage });
      return;
    }
    this.change({ status: 'loading' });
    await launch(this.send(password1), {
      resultData: () => this.succeed(),
      errorData: (message) => this.tellOnce({ status: 'error', message }, { status: 'initial' }),
    });
  }

  private async send(password: string): Promise<void> {
    const { phone, otpCode, purpose, onChanged } = this.given;
    if (purpose === 'recovery') {
      await this.resetPassword.execute(new ResetPasswordParams({ phone, password, otpCode }));
      if (onChanged) await this.secureStorage.setPassword(password);
      return;
    }
    const locale = await this.getLocale.execute();
    const userId = await this.createPassword.execute(new CreatePasswordParams({ phone, password, otpCode, locale }));
    if (purpose === 'registration') void this.finishRegistration(userId, new LoginParams({ phone, password, locale }));
  }

  private succeed(): void {
    // For the other purposes the next page is pushed. Clients who come back from it have to be able to submit again.
    if (this.given.purpose === 'registration') this.change({ status: 'success' });
    else this.tellOnce({ status: 'success' }, { status: 'initial' });
  }

  /** Runs in the background, and may fail: the client is registered, and can sign in later. */
  private async finishRegistration(userId: Id | null, params: LoginParams): Promise<void> {
    try {
      // `applyPromo` catches all its failures: without the guard, a client who has left meanwhile would be signed in.
      if (userId !== null) await SessionEnd.guard(this.applyPromo(userId));
      await this.login.execute(params);
    } catch (error) {
      l('_finishRegistration', `login after registration failed: ${error}\n${(error as Error).stack}`);
    }
  }

  private async applyPromo(userId: Id): Promise<void> {
    try {
      await this.api.applyPromo(String(userId), settings().registrationPromoCode);
    } catch (error) {
      l('_applyPromo', `error: ${error}`);
    }
  }
}

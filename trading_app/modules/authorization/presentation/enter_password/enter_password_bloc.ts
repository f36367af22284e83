import { CoreL10n } from '~/core/generated/l10n';
import type { StateStatus } from '~/core/src/common/config/enums/state_status';
import { launch } from '~/core/src/common/config/launch';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { secretText, value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { settings } from '~/platform/settings';
import { Cubit } from '~/platform/state_holder';
import { LoginParams, LoginUseCase } from '~/trading_app/modules/authorization/domain/use_cases/login_use_case';

/** Signing in, or handing the password on to the registration of a client whom the partner bank knows. */
type EnterPasswordPurpose = 'login' | 'onboardingBankClient';

export interface EnterPasswordRouteArgs {
  phone: string;
  /** The SMS code that confirmed the phone. */
  otpCode: string;
  purpose?: EnterPasswordPurpose;
}

export class EnterPasswordState extends record('EnterPasswordState', {
  password: secretText().or(''),
  status: value<StateStatus>('initial'),
  message: value(''),
}) {}

export class EnterPasswordBloc extends Cubit<EnterPasswordState> {
  private readonly login = sl(LoginUseCase);
  private readonly appStorage = sl(CoreAppStorage);

  constructor(private readonly given: EnterPasswordRouteArgs) {
    super(new EnterPasswordState());
  }

  onPasswordChanged(password: string): void {
    this.change({ password });
  }

  async submit(): Promise<void> {
    const { password, status } = this.state;
    const { phone, otpCode, purpose } = this.given;
    if (status !== 'initial') return;
    if (password === '') {
      this.tell('error', CoreL10n.current.enterPassword);
      return;
    }
    if (purpose === 'onboardingBankClient') {
      this.tell('success');
      return;
    }
    this.change({ status: 'loading' });
    // The login service is asked in Russian, whatever the app's language.
    await launch(this.login.execute(new LoginParams({ phone, password, otpCode, locale: 'ru' })), {
      resultData: () => this.change({ status: 'success' }),
      errorData: (message) => this.tell('error', message),
    });
  }

  /** The page on the web where a forgotten password is replaced. */
  async resetPasswordUrl(): Promise<string> {
    return `${settings().webAppUrls[await this.appStorage.getTraderEnv()]}/reset-password/verification`;
  }

  override close(): void {
    // Race: the answer would sign in a client who has left the page.
    if (this.state.status === 'loading') SessionEnd.outdate();
    super.close();
  }

  private tell(status: StateStatus, message = ''): void {
    this.tellOnce({ status, message }, { status: 'initial' });
  }
}

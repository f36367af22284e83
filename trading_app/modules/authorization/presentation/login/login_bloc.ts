import { CoreL10n } from '~/core/generated/l10n';
import type { StateStatus } from '~/core/src/common/config/enums/state_status';
import { launchWithError } from '~/core/src/common/config/mixins/worker_mixin';
import type { Country } from '~/core/src/common/data/models/country/country';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { Cubit } from '~/platform/state_holder';
import { Utils } from '~/trading_app/core/utils/utils';
import { turnstileSiteKey } from '~/trading_app/core/widgets/turnstile_site_key';
import { SendOtpParams, SendOtpUseCase } from '~/trading_app/modules/authorization/domain/use_cases/otp_use_cases';
import { sendOtpErrorText } from '~/trading_app/modules/authorization/presentation/otp/send_otp_error';
import { LogoutUseCase } from '~/trading_app/modules/profile/domain/use_cases/logout_use_case';

const SHORTEST_PHONE = 11;

export class LoginState extends record('LoginState', {
  /** As the field shows it. */
  phone: value(''),
  country: value<Country | null>(null),
  /** `success` and `error` are told once. */
  status: value<StateStatus>('initial'),
  message: value(''),
  turnstileSiteKey: value(''),
}) {
  get isPhoneValid(): boolean {
    return this.country?.isComplete(Utils.numbersOnly(this.phone)) ?? false;
  }
}

export class LoginBloc extends Cubit<LoginState> {
  private readonly sendOtp = sl(SendOtpUseCase);
  private readonly logout = sl(LogoutUseCase);

  constructor() {
    super(new LoginState());
    void turnstileSiteKey().then((siteKey) => this.emit(this.state.copyWith({ turnstileSiteKey: siteKey })));
  }

  onPhoneChanged(phone = '', country: Country | null = null): void {
    const status = phone === this.state.phone ? this.state.status : 'initial';
    this.emit(this.state.copyWith({ phone, country, status }));
  }

  /** Has a code sent to the phone. */
  async submit(turnstileToken: string): Promise<void> {
    const phone = Utils.numbersOnly(this.state.phone);
    if (phone.length < SHORTEST_PHONE) {
      this.tell('error', CoreL10n.current.incorrectPhoneNumber);
      return;
    }
    if (turnstileToken === '' || this.state.status === 'loading') return;
    this.emit(this.state.copyWith({ status: 'loading', message: '' }));
    // Whoever corrects the number meanwhile does not wait for a code to the old one.
    const isWaiting = () => this.state.status === 'loading' && Utils.numbersOnly(this.state.phone) === phone;
    const request = new SendOtpParams({ phone, reset: false, turnstileToken });
    await launchWithError(
      // Whoever signed in before and left without a PIN leaves nothing to the next client.
      Promise.all([this.sendOtp.execute(request), this.logout.execute()]),
      (error) => isWaiting() && this.tell('error', sendOtpErrorText(error)),
      { resultData: () => isWaiting() && this.tell('success') },
    );
  }

  private tell(status: StateStatus, message = ''): void {
    this.emit(this.state.copyWith({ status, message }));
    this.emit(this.state.copyWith({ status: 'initial', message: '' }));
  }
}

import { CoreL10n } from '~/core/generated/l10n';
import type { StateStatus } from '~/core/src/common/config/enums/state_status';
import { launchWithError } from '~/core/src/common/config/mixins/worker_mixin';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { Cubit } from '~/platform/state_holder';
import { Utils } from '~/trading_app/core/utils/utils';
import { turnstileSiteKey } from '~/trading_app/core/widgets/turnstile_site_key';
import { SendOtpParams, SendOtpUseCase } from '~/trading_app/modules/authorization/domain/use_cases/otp_use_cases';
import { sendOtpErrorText } from '~/trading_app/modules/authorization/presentation/otp/send_otp_error';

const SHORTEST_PHONE = 11;
/** A code is on its way already. */
const SENT_BEFORE = 1001;

export class PasswordRecoveryState extends record('PasswordRecoveryState', {
  /** As the field shows it. */
  phone: value(''),
  /** `success` and `error` are told once. */
  status: value<StateStatus>('initial'),
  message: value(''),
  turnstileSiteKey: value(''),
}) {
  get isPhoneValid(): boolean {
    return Utils.numbersOnly(this.phone).length >= SHORTEST_PHONE;
  }
}

export class PasswordRecoveryBloc extends Cubit<PasswordRecoveryState> {
  private readonly sendOtp = sl(SendOtpUseCase);

  constructor(phone: string) {
    super(new PasswordRecoveryState({ phone }));
    void turnstileSiteKey().then((siteKey) => this.emit(this.state.copyWith({ turnstileSiteKey: siteKey })));
  }

  onPhoneChanged(phone: string): void {
    this.emit(this.state.copyWith({ phone, status: 'initial' }));
  }

  /** Has a code for a new password sent to the phone. */
  async submit(turnstileToken: string): Promise<void> {
    const { phone, isPhoneValid, status } = this.state;
    if (!isPhoneValid) {
      this.tell('error', CoreL10n.current.incorrectPhoneNumber);
      return;
    }
    if (turnstileToken === '' || status === 'loading') return;
    this.emit(this.state.copyWith({ status: 'loading' }));
    await launchWithError(
      this.sendOtp.execute(new SendOtpParams({ phone, reset: true, turnstileToken })),
      (error) => {
        if (error.code === SENT_BEFORE) this.tell('success');
        else this.tell('error', sendOtpErrorText(error));
      },
      { resultData: () => this.tell('success') },
    );
  }

  private tell(status: StateStatus, message = ''): void {
    this.emit(this.state.copyWith({ status, message }));
    this.emit(this.state.copyWith({ status: 'initial', message: '' }));
  }
}

import { CoreL10n } from '~/core/generated/l10n';
import type { StateStatus } from '~/core/src/common/config/enums/state_status';
import { launch } from '~/core/src/common/config/launch';
import { secretText, value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { Cubit } from '~/platform/state_holder';
import { steadyNow } from '~/platform/steady_clock';
import { turnstileSiteKey } from '~/trading_app/core/widgets/turnstile_site_key';
import {
  type SendOtpParams,
  SendOtpUseCase,
  type VerifyOtpParams,
  VerifyOtpUseCase,
} from '~/trading_app/modules/authorization/domain/use_cases/otp_use_cases';
import { sendOtpErrorText } from './send_otp_error';

export interface OtpArgs {
  codeMaxLength?: number;
  /** Seconds between two codes. */
  duration?: number;
  /** The request for the first code, repeated for each further one. */
  resendOtpParams: SendOtpParams;
  verifyOtpParams: (code: string) => VerifyOtpParams;
  /** Whether an answer lets the client go on. */
  onVerify: (statusCode: number) => boolean;
}

export class OtpState extends record('OtpState', {
  code: secretText().or(''),
  /** When another code may be asked for, by `steadyNow`. */
  endTime: value(0),
  /** `error` is told once. */
  status: value<StateStatus>('initial'),
  message: value(''),
  turnstileSiteKey: value(''),
  /** What the right code was answered with. */
  statusCode: value<number | null>(null),
}) {
  get isFinished(): boolean {
    return steadyNow() >= this.endTime;
  }
}

export class OtpBloc extends Cubit<OtpState> {
  private readonly verifyOtp = sl(VerifyOtpUseCase);
  private readonly sendOtp = sl(SendOtpUseCase);

  constructor(private readonly args: OtpArgs) {
    super(new OtpState());
    void turnstileSiteKey().then((siteKey) => this.change({ turnstileSiteKey: siteKey }));
  }

  codeChanged(code: string): void {
    this.change({ code });
  }

  async verify(): Promise<void> {
    const { codeMaxLength = 5, verifyOtpParams, onVerify } = this.args;
    await this.once('request', async () => {
      const { code } = this.state;
      if (code.length < codeMaxLength) {
        this.fail(CoreL10n.current.incorrectCode);
        return;
      }
      this.change({ status: 'loading' });
      await launch(this.verifyOtp.execute(verifyOtpParams(code)), {
        resultData: (statusCode) => {
          if (onVerify(statusCode)) this.change({ status: 'success', statusCode });
          else this.fail(CoreL10n.current.unknownError);
        },
        errorData: (message) => this.fail(message),
      });
    });
  }

  /** Asks for another code, once `duration` has passed since the last one. */
  async resendCode(turnstileToken: string): Promise<void> {
    const { duration = 60, resendOtpParams } = this.args;
    if (!this.state.isFinished || turnstileToken === '') return;
    await this.once('request', async () => {
      // Counted from the tap, as in the countdown that the user sees.
      const endTime = steadyNow() + duration * 1000;
      this.change({ status: 'loading' });
      await launch(this.sendOtp.execute(resendOtpParams.copyWith({ turnstileToken })), {
        resultData: () => this.change({ status: 'initial', endTime }),
        errorDataWithCode: (error) => this.fail(sendOtpErrorText(error)),
      });
    });
  }

  private fail(message: string): void {
    this.tellOnce({ status: 'error', message }, { status: 'initial' });
  }
}

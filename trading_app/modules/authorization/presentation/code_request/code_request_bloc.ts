import { CoreL10n } from '~/core/generated/l10n';
import type { StateStatus } from '~/core/src/common/config/enums/state_status';
import { launch } from '~/core/src/common/config/launch';
import type { CustomHttpError } from '~/core/src/common/data/network/custom_http_error';
import { XString } from '~/core/src/extensions/string_extension';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import type { Values } from '~/platform/record';
import { type Changes, Cubit } from '~/platform/state_holder';
import { turnstileSiteKey } from '~/trading_app/core/widgets/turnstile_site_key';
import { SendOtpParams, SendOtpUseCase } from '~/trading_app/modules/authorization/domain/use_cases/otp_use_cases';
import { sendOtpErrorText } from '~/trading_app/modules/authorization/presentation/otp/send_otp_error';

/** The state fields of a page that has an SMS code sent: `record('LoginState', { ...codeRequest(), … })`. */
export const codeRequest = () => ({
  /** As the field shows it. */
  phone: value(''),
  /** `success` and `error` are told once. */
  status: value<StateStatus>('initial'),
  message: value(''),
  turnstileSiteKey: value(''),
});

type CodeRequest = Values<ReturnType<typeof codeRequest>>;

export interface CodeRequestState extends CodeRequest {
  readonly isPhoneValid: boolean;
  copyWith(changes: Partial<CodeRequest>): this;
}

/** Has an SMS code sent to a phone number. Each request takes a new token of the captcha. */
export abstract class CodeRequestBloc<S extends CodeRequestState> extends Cubit<S> {
  private readonly sendOtp = sl(SendOtpUseCase);

  constructor(
    first: S,
    /** Whether the code is for a new password, and not for signing in. */
    readonly reset: boolean,
  ) {
    super(first);
    void turnstileSiteKey().then((siteKey) => this.changeRequest({ turnstileSiteKey: siteKey }));
  }

  async submit(turnstileToken: string): Promise<void> {
    const phone = XString.extractDigits(this.state.phone);
    if (!this.state.isPhoneValid) {
      this.tell('error', CoreL10n.current.incorrectPhoneNumber);
      return;
    }
    if (turnstileToken === '' || this.state.status === 'loading') return;
    this.changeRequest({ status: 'loading', message: '' });
    // The answer is stale once the number was corrected: the next page would ask for a code sent to the old number.
    const isWaiting = () => this.state.status === 'loading' && XString.extractDigits(this.state.phone) === phone;
    await launch(this.send(new SendOtpParams({ phone, reset: this.reset, turnstileToken })), {
      resultData: () => isWaiting() && this.tell('success'),
      errorDataWithCode: (error) => isWaiting() && this.explain(error),
    });
  }

  protected send(request: SendOtpParams): Promise<unknown> {
    return this.sendOtp.execute(request);
  }

  protected explain(error: CustomHttpError): void {
    this.tell('error', sendOtpErrorText(error));
  }

  protected tell(status: StateStatus, message = ''): void {
    this.tellOnce({ status, message } as Changes<S>, { status: 'initial' } as Changes<S>);
  }

  private changeRequest(changes: Partial<CodeRequest>): void {
    this.emit(this.state.copyWith(changes));
  }
}

import { CoreL10n } from '~/core/generated/l10n';
import { launch } from '~/core/src/common/config/launch';
import { textForm, value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { Cubit } from '~/platform/state_holder';
import { ForceUpdateUseCase } from '~/trading_app/modules/common/domain/use_cases/force_update_use_case';
import { type PrepareModel, validationMessage } from '~/trading_app/modules/profile/data/models/prepare/prepare_model';
import {
  OtpOperationSignUseCase,
  SendSignOtpUseCase,
} from '~/trading_app/modules/profile/domain/use_cases/operation_use_cases';
import type { SignArgs } from './sign_args';

export class SignOtpState extends record('SignOtpState', {
  status: value<'initial' | 'success'>('initial'),
  /** Told once. */
  error: value(''),
  isLoading: value(false),
}) {}

/** What the client reads when the partner broker does not accept a code. */
function refusal({ validations, errorMessage }: PrepareModel): string {
  const said = validationMessage(validations) ?? errorMessage;
  return said ? textForm(said) : CoreL10n.current.incorrectCode;
}

/** Signs an operation with a code. The first code is sent at once. */
export class SignOtpBloc extends Cubit<SignOtpState> {
  private readonly signOperation = sl(OtpOperationSignUseCase);
  private readonly forceUpdate = sl(ForceUpdateUseCase);
  private readonly sendSignOtp = sl(SendSignOtpUseCase);

  constructor(private readonly args: Pick<SignArgs, 'account' | 'agreement' | 'operationId'>) {
    super(new SignOtpState());
    void this.sendOtp();
  }

  sendOtp(): Promise<void> {
    const { operationId, agreement } = this.args;
    return launch(this.sendSignOtp.execute({ operationId, agreementNumber: agreement }));
  }

  async verify(code: string): Promise<void> {
    const { operationId, agreement, account } = this.args;
    if (this.state.status === 'success') return;
    const request = () => this.signOperation.execute({ code, operationId, agreementNumber: agreement });
    await this.once('verify', () =>
      launch(request(), {
        loading: (isLoading) => this.change({ isLoading }),
        resultData: (answer) => {
          if (answer.success !== true) {
            this.fail(refusal(answer));
            return;
          }
          void launch(this.forceUpdate.execute({ accountId: account?.accountId }));
          this.change({ status: 'success' });
        },
        errorData: (message) => this.fail(message),
      }),
    );
  }

  private fail(error: string): void {
    this.change({ error });
    this.change({ error: '' });
  }
}

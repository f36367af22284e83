import { value } from '~/platform/fields';
import { record } from '~/platform/record';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import {
  type Confirmation,
  SmsConfirmation,
} from '~/trading_app/modules/common/presentation/confirmation/sms_confirmation';
import type { SignDoc } from './sign_docs';

/** Documents that wait for the client's signature, which is the code of one SMS. */
export interface Signing {
  readonly docs: readonly SignDoc[];
  /** Has a code sent, and answers with the token that goes with it. */
  readonly sendCode: () => Promise<string>;
  readonly sign: (given: Confirmation) => Promise<unknown>;
}

export class DocsSigningState extends record('DocsSigningState', {
  isLoading: value(false),
  /** Told once. */
  error: value(''),
  /** Told once, when the code is on its way. */
  confirmation: value<SmsConfirmation | null>(null),
}) {}

/** Has a code sent each time the client confirms that they have seen the documents. */
export class DocsSigningCubit extends SessionCubit<DocsSigningState> {
  constructor(private readonly signing: Pick<Signing, 'sendCode' | 'sign'>) {
    super(new DocsSigningState());
  }

  async confirm(): Promise<void> {
    const { sendCode, sign } = this.signing;
    await this.once('confirm', () =>
      this.launch(SmsConfirmation.begin(sendCode, sign), {
        loading: (isLoading) => this.change({ isLoading }),
        resultData: (confirmation) => this.tellOnce({ confirmation }),
        errorData: (error) => this.tellOnce({ error }),
      }),
    );
  }
}

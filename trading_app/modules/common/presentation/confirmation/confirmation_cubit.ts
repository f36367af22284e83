import { value } from '~/platform/fields';
import { record } from '~/platform/record';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import type { SmsConfirmation } from './sms_confirmation';

export class ConfirmationState extends record('ConfirmationState', {
  isLoading: value(false),
  /** The operation that the client has confirmed is running. */
  isActing: value(false),
  /** Stays until the client corrects the code. */
  error: value(''),
  isConfirmed: value(false),
}) {}

/** Takes the code that confirms something, and another one where it was wrong. */
export class ConfirmationCubit extends SessionCubit<ConfirmationState> {
  constructor(private readonly confirmation: SmsConfirmation) {
    super(new ConfirmationState());
    if (!confirmation.isSent) void this.resend();
  }

  confirm(code: string): Promise<void> {
    return this.run(() => this.confirmation.confirm(code), { isConfirmed: true });
  }

  resend(): Promise<void> {
    return this.run(() => this.confirmation.resend());
  }

  clearError(): void {
    this.change({ error: '' });
  }

  private async run(request: () => Promise<unknown>, outcome: { isConfirmed?: boolean } = {}): Promise<void> {
    if (this.state.isConfirmed) return;
    await this.once('confirmation', () =>
      this.launch(request(), {
        loading: (isLoading) => this.change({ isLoading, isActing: isLoading && outcome.isConfirmed === true }),
        resultData: () => this.change(outcome),
        errorData: (error) => this.change({ error }),
      }),
    );
  }
}

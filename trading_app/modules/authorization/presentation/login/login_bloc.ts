import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import type { SendOtpParams } from '~/trading_app/modules/authorization/domain/use_cases/otp_use_cases';
import {
  CodeRequestBloc,
  codeRequest,
} from '~/trading_app/modules/authorization/presentation/code_request/code_request_bloc';
import { LogoutUseCase } from '~/trading_app/modules/profile/domain/use_cases/logout_use_case';

/** `phone` is empty until the field has found the number valid. */
export class LoginState extends record('LoginState', { ...codeRequest() }) {
  get isPhoneValid(): boolean {
    return this.phone !== '';
  }
}

export class LoginBloc extends CodeRequestBloc<LoginState> {
  private readonly logout = sl(LogoutUseCase);
  private readonly secureStorage = sl(SecureStorage);

  constructor() {
    super(new LoginState(), false);
  }

  onPhoneChanged(phone = ''): void {
    const status = phone === this.state.phone ? this.state.status : 'initial';
    this.change({ phone, status });
  }

  protected override async send(request: SendOtpParams): Promise<unknown> {
    // Race: a sign-in that was left may be answered only now, and would sign in the wrong client.
    SessionEnd.outdate();
    // Awaited first: signing out during the request would make its answer stale.
    await this.endFormerSession();
    return super.send(request);
  }

  /** Signs out a client who left before choosing a PIN: the next one would get their stale keys and data. */
  private async endFormerSession(): Promise<void> {
    if (await this.secureStorage.hasAuthenticatedSession()) await this.logout.execute();
  }
}

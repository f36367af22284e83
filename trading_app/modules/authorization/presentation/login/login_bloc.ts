import type { Country } from '~/core/src/common/data/models/country/country';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { Utils } from '~/trading_app/core/utils/utils';
import type { SendOtpParams } from '~/trading_app/modules/authorization/domain/use_cases/otp_use_cases';
import {
  CodeRequestBloc,
  codeRequest,
} from '~/trading_app/modules/authorization/presentation/code_request/code_request_bloc';
import { LogoutUseCase } from '~/trading_app/modules/profile/domain/use_cases/logout_use_case';

export class LoginState extends record('LoginState', {
  ...codeRequest(),
  country: value<Country | null>(null),
}) {
  get isPhoneValid(): boolean {
    return this.country?.isComplete(Utils.numbersOnly(this.phone)) ?? false;
  }
}

export class LoginBloc extends CodeRequestBloc<LoginState> {
  private readonly logout = sl(LogoutUseCase);

  constructor() {
    super(new LoginState(), false);
  }

  onPhoneChanged(phone = '', country: Country | null = null): void {
    const status = phone === this.state.phone ? this.state.status : 'initial';
    this.change({ phone, country, status });
  }

  /** Whoever signed in before and left without a PIN leaves nothing to the next client. */
  protected override send(request: SendOtpParams): Promise<unknown> {
    return Promise.all([super.send(request), this.logout.execute()]);
  }
}

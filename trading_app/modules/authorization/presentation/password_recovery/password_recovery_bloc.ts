import type { CustomHttpError } from '~/core/src/common/data/network/custom_http_error';
import { writeNumber } from '~/core/src/common/presentation/formatters/phone_regions';
import { XString } from '~/core/src/extensions/string_extension';
import { record } from '~/platform/record';
import {
  CodeRequestBloc,
  codeRequest,
} from '~/trading_app/modules/authorization/presentation/code_request/code_request_bloc';

/** In digits. Some countries have shorter numbers. */
const LONG_ENOUGH = 11;

/** The code of a refusal that means: an SMS is on its way already. */
const SENT_BEFORE = 1001;

export class PasswordRecoveryState extends record('PasswordRecoveryState', { ...codeRequest() }) {
  get isPhoneValid(): boolean {
    const digits = XString.extractDigits(this.phone);
    return digits.length >= LONG_ENOUGH || writeNumber(digits) !== null;
  }
}

export class PasswordRecoveryBloc extends CodeRequestBloc<PasswordRecoveryState> {
  constructor(phone: string) {
    super(new PasswordRecoveryState({ phone }), true);
  }

  onPhoneChanged(phone: string): void {
    this.change({ phone, status: 'initial' });
  }

  protected override explain(error: CustomHttpError): void {
    if (error.code === SENT_BEFORE) this.tell('success');
    else super.explain(error);
  }
}

import type { CustomHttpError } from '~/core/src/common/data/network/custom_http_error';
import { XString } from '~/core/src/extensions/string_extension';
import { record } from '~/platform/record';
import {
  CodeRequestBloc,
  codeRequest,
} from '~/trading_app/modules/authorization/presentation/code_request/code_request_bloc';

/** In digits. */
const SHORTEST_PHONE = 11;

/** A code is on its way already. */
const SENT_BEFORE = 1001;

export class PasswordRecoveryState extends record('PasswordRecoveryState', { ...codeRequest() }) {
  get isPhoneValid(): boolean {
    return XString.extractDigits(this.phone).length >= SHORTEST_PHONE;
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

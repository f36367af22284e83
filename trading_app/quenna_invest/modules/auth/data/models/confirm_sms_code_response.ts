import { secretText, text } from '~/platform/fields';
import { record } from '~/platform/record';

export class ConfirmSmsCodeResponse extends record('ConfirmSmsCodeResponse', {
  confirmEmail: text('confirmEmail'),
  /** Allows one change of the password. */
  token: secretText('token'),
}) {}

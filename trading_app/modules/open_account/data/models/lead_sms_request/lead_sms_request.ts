import { secretText, text } from '~/platform/fields';
import { record } from '~/platform/record';

/** Registers a new client of the partner broker with the code from the SMS. */
export class LeadSmsRequest extends record('LeadSmsRequest', {
  code: secretText('code').required(),
  confirmPassword: secretText('confirmPassword').required(),
  password: secretText('password').required(),
  /** The lead's `uid`. */
  id: text('id').required(),
  sessionId: text('sessionId'),
}) {}

import { boolean, integer, text, untyped } from '~/platform/fields';
import { record } from '~/platform/record';

/** Whether the code for the registration was sent. */
export class LeadSmsModel extends record('LeadSmsModel', {
  repeatTime: integer('repeatTime'),
  /** Goes back with the code. */
  sessionId: text('sessionId'),
  success: boolean('success'),
  errorMessage: untyped('errorMessage'),
}) {}

/** Whether the registration succeeded. */
export class LeadSmsStatus extends record('LeadSmsStatus', {
  login: text('login'),
  success: boolean('success'),
  errorMessage: untyped('errorMessage'),
}) {}

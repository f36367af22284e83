import { boolean, text, untyped } from '~/platform/fields';
import { record } from '~/platform/record';

/** Whether a step in opening an account at the partner broker succeeded. */
export class LeadModel extends record('LeadModel', {
  uid: untyped('uid'),
  success: boolean('success'),
  errorMessage: text('errorMessage'),
}) {}

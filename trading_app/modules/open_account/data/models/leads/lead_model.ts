import { boolean, text, untyped } from '~/platform/fields';
import { record } from '~/platform/record';

/** What became of a step in opening an account at the partner broker. */
export class LeadModel extends record('LeadModel', {
  uid: untyped('uid'),
  success: boolean('success'),
  errorMessage: text('errorMessage'),
}) {}

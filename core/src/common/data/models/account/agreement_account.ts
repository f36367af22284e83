import { text } from '~/platform/fields';
import { record } from '~/platform/record';

/** An account in an agreement with the partner broker. */
export class AgreementAccount extends record('AgreementAccount', {
  accountNumber: text('accountNumber'),
  accountDescription: text('accountDescription'),
}) {}

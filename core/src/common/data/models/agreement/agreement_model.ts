import { boolean, dateTime, id, text, untyped } from '~/platform/fields';
import { record } from '~/platform/record';

/** A brokerage agreement of the user, with the services that are switched on in it. */
export class AgreementModel extends record('AgreementModel', {
  agreementId: id('agreementId'),
  userId: id('userId'),
  /** Its number. */
  agreement: text('agreement'),
  openDate: dateTime('openDate'),
  userLogin: text('userLogin'),
  closeDate: untyped('closeDate'),
  status: text('status'),
  /** Auto-follow. */
  isAfServiceEnabled: boolean('isAfServiceEnabled'),
  /** Auto-consult. */
  isAcServiceEnabled: boolean('isAcServiceEnabled'),
  isMarginEnabled: boolean('isMarginEnabled'),
}) {}

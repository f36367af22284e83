import { boolean, id, list, untyped } from '~/platform/fields';
import { record } from '~/platform/record';
import { validationMessage } from '~/trading_app/modules/profile/data/models/prepare/prepare_model';

/** The documents that a new client of the partner broker has to sign. */
export class LeadDocumentsModel extends record('LeadDocumentsModel', {
  validations: list('validations', untyped()),
  /** The operation that signs them. */
  key: id('key'),
  hasError: boolean('hasError'),
}) {
  get getErrorMessage(): string | null {
    return validationMessage(this.validations);
  }
}

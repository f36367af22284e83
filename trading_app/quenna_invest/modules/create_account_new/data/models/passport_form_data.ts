import { text } from '~/platform/fields';
import { record } from '~/platform/record';

/** What the client tells of their passport. Dates are texts such as "1990-03-05". */
export class PassportFormData extends record('PassportFormData', {
  firstName: text('firstName').or(''),
  lastName: text('lastName').or(''),
  middleName: text('middleName').or(''),
  /** "male" or "female". */
  gender: text('gender').or(''),
  dateOfBirth: text('dateOfBirth').or(''),
  documentType: text('documentType').or('passport'),
  serialNumber: text('serialNumber').or(''),
  issuedBy: text('issuedBy').or(''),
  issueDate: text('issueDate').or(''),
  expiryDate: text('expiryDate').or(''),
}) {
  /** Not everyone has a middle name. */
  get isComplete(): boolean {
    const { middleName: _, ...needed } = this;
    return Object.values(needed).every((value) => value.trim() !== '');
  }
}

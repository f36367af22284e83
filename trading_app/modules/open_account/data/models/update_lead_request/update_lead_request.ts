import { text } from '~/platform/fields';
import { record } from '~/platform/record';

/** Other personal data for a lead, in the development environment alone. */
export class UpdateLeadRequest extends record('UpdateLeadRequest', {
  lastName: text('lastName'),
  firstName: text('firstName'),
  secondName: text('secondName'),
  passportSeries: text('passportSeries'),
  passportNumber: text('passportNumber'),
  passportIssueId: text('passportIssueId'),
  /** As in "31.12.2020". */
  passportIssueDate: text('passportIssueDate'),
  passportIssuedBy: text('passportIssuedBy'),
}) {}

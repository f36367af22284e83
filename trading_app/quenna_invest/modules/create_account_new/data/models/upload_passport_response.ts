import { boolean, list, text } from '~/platform/fields';
import { record } from '~/platform/record';

/** A field of the passport that differs from what the client entered. */
export class PassportMismatch extends record('PassportMismatch', {
  propertyName: text('propertyName'),
  enteredValue: text('enteredValue'),
  parsedValue: text('parsedValue'),
}) {}

/** What the cabinet could read from a passport. */
export class UploadPassportResponse extends record('UploadPassportResponse', {
  parsingOk: boolean('parsingOk'),
  dataMatchOk: boolean('dataMatchOk'),
  parsingErrors: list('parsingErrors', text()),
  mismatches: list('mismatches', PassportMismatch),
}) {}

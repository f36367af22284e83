import { XDateTime } from '~/core/src/extensions/date_time_extension';
import { dateTime, Field, text } from '~/platform/fields';
import { record } from '~/platform/record';

export class SaveLeadRequest extends record('SaveLeadRequest', {
  /** Sent as a date without a time. */
  birthDate: new Field('birthDate', dateTime().read, XDateTime.formatToBackend),
  birthPlace: text('birthPlace'),
  email: text('email'),
  /** "M" or "F". */
  gender: text('gender'),
  inn: text('inn'),
  liveAddressStr: text('liveAddressStr'),
  regAddressStr: text('regAddressStr'),
  /** The lead's `uid`. */
  id: text('id'),
}) {}

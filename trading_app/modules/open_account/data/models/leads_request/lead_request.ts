import { boolean, integer, text } from '~/platform/fields';
import { record } from '~/platform/record';

/** Begins to open an account at the partner broker. */
export class LeadRequest extends record('LeadRequest', {
  assent: boolean('assent').or(true),
  email: text('email'),
  firstName: text('firstName'),
  lastName: text('lastName'),
  secondName: text('secondName'),
  /** Digits only. */
  phone: text('phone'),
  promo: text('promo'),
  reglament: boolean('reglament').or(true),
  site: text('site').or('lunava'),
  uosType: integer('uosType').or(0),
  city: text('city'),
  regFullName: text(),
}) {}

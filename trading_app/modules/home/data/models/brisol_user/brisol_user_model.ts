import { boolean, dateTime, id, integer, list, one, text, untyped } from '~/platform/fields';
import { record } from '~/platform/record';
import { BrisolAgreementModel } from '~/trading_app/modules/profile/data/models/brisol_agreement/brisol_agreement_model';

/** A proof of identity. */
export class Document extends record('Document', {
  type: text('type'),
  typeName: text('typeName'),
  series: text('series'),
  number: text('number'),
  issuer: text('issuer'),
  issuerCode: text('issuerCode'),
  date: dateTime('date'),
}) {}

/** How documents are exchanged electronically. */
export class Edo extends record('Edo', {
  enabled: boolean('enabled'),
  phone: text('phone'),
  email: text('email'),
  type: integer('type'),
  date: dateTime('date'),
  number: text('number'),
}) {}

/** Whether the client is a public official of some kind, or the relative of one. */
export class PublicOfficial extends record('PublicOfficial', {
  russian: boolean('russian'),
  foreign: boolean('foreign'),
  international: boolean('international'),
  relative: boolean('relative'),
}) {}

export class EmailsExt extends record('EmailsExt', {
  email: text('email'),
  isVerify: boolean('isVerify'),
}) {}

export class Phone extends record('Phone', {
  value: text('value'),
  type: integer('type'),
  typeCode: text('typeCode'),
  typeName: text('typeName'),
}) {}

export class BrisolAddressModel extends record('BrisolAddressModel', {
  country: text('country'),
  countryCode: text('countryCode'),
  zip: text('zip'),
  address: text('address'),
  region: text('region'),
  city: text('city'),
  type: integer('type'),
  typeName: text('typeName'),
}) {}

export class BrisolCollaboration extends record('BrisolCollaboration', {
  type: text('type'),
  target: text('target'),
}) {}

/** Who may act for the client. */
export class BrisolConfidant extends record('BrisolConfidant', {
  firstName: untyped('firstName'),
  lastName: untyped('lastName'),
  secondName: untyped('secondName'),
  gender: untyped('gender'),
  title: untyped('title'),
  reasonType: untyped('reasonType'),
  reasonTypeName: untyped('reasonTypeName'),
  reasonNumber: untyped('reasonNumber'),
  reasonDate: untyped('reasonDate'),
  term: untyped('term'),
  birthDate: untyped('birthDate'),
  documentDate: untyped('documentDate'),
}) {}

/** A client of the partner broker. */
export class BrisolUserModel extends record('BrisolUserModel', {
  clientId: id('clientId'),
  phoneLogin: untyped('phoneLogin'),
  fullName: text('fullName'),
  type: text('type'),
  typeName: text('typeName'),
  nationality: text('nationality'),
  citizenship2: untyped('citizenship2'),
  nationality2: untyped('nationality2'),
  registrationDate: dateTime('registrationDate'),
  document: one('document', Document),
  registrationDocument: untyped('registrationDocument'),
  edo: one('edo', Edo),
  formDate: dateTime('formDate'),
  formExpiredDate: dateTime('formExpiredDate'),
  nalNoRez: integer('nalNoRez'),
  registerStatus: text('registerStatus'),
  kvalInvestor: boolean('kvalInvestor'),
  kvalInvestorDate: untyped('kvalInvestorDate'),
  nonResident: boolean('nonResident'),
  hasIis3: boolean('hasIis3'),
  hasIis: boolean('hasIis'),
  allowIIS: boolean('allowIIS'),
  questionnaire: boolean('questionnaire'),
  profitOrganization: boolean('profitOrganization'),
  publicOfficial: one('publicOfficial', PublicOfficial),
  emailsExt: list('emailsExt', EmailsExt),
  phones: list('phones', Phone),
  addresses: list('addresses', BrisolAddressModel),
  agreements: list('agreements', BrisolAgreementModel),
  collaboration: one('collaboration', BrisolCollaboration),
  confidant: one('confidant', BrisolConfidant),
  emails: list('emails', text()),
  lastName: text('lastName'),
  firstName: text('firstName'),
  secondName: text('secondName'),
  gender: text('gender'),
  genderName: text('genderName'),
  birthDate: dateTime('birthDate'),
  birthPlace: text('birthPlace'),
  citizenship: text('citizenship'),
  inn: text('inn'),
  uosType: integer('uosType'),
  nameWithInitials: text('nameWithInitials'),
}) {}

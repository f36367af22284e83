import { NetworkParser } from '~/core/src/common/data/network/network_parser';
import { boolean, dateTime, Field, integer, text, untyped } from '~/platform/fields';
import type { Id } from '~/platform/numbers';
import { record } from '~/platform/record';

/** Null for a text that is no number. */
function toNum(value: unknown): Id | null {
  if (typeof value !== 'string') return typeof value === 'number' || typeof value === 'bigint' ? value : null;
  const real = value.trim() === '' ? Number.NaN : Number(value);
  return NetworkParser.parseId(value) ?? (Number.isFinite(real) ? real : null);
}

const numberOrText = (key: string) => new Field<Id | null>(key, toNum);

/** What the partner broker knows about a user, who need not be a client yet. */
export class UserAccountModel extends record('UserAccountModel', {
  isEmailVerified: boolean('isEmailVerified'),
  nextAction: text('nextAction'),
  registerStatus: text('registerStatus'),
  esiaNameEquals: boolean('esiaNameEquals'),
  /** Identifies the lead: the user's application for an account. */
  uid: text('uid'),
  registrationDate: dateTime('registrationDate'),
  fullName: text('fullName'),
  phone: text('phone'),
  email: text('email'),
  direction: text('direction'),
  login: text('login'),
  statusId: integer('statusId'),
  status: text('status'),
  esiaAccountTrusted: boolean('esiaAccountTrusted'),
  esiaPassportStatus: text('esiaPassportStatus'),
  passportSeries: text('passportSeries'),
  passportNumber: text('passportNumber'),
  passportIssueDate: text('passportIssueDate'),
  passportIssuedBy: text('passportIssuedBy'),
  passportIssueId: text('passportIssueId'),
  regAddressStr: text('regAddressStr'),
  liveAddressStr: text('liveAddressStr'),
  agreementNumber: text('agreementNumber'),
  cid: text('cid'),
  stepUOS: text('stepUOS'),
  operationId: numberOrText('operationId'),
  promo: text('promo'),
  iis: untyped('iis'),
  iisAgreementNumber: text('iisAgreementNumber'),
  iisCID: text('iisCID'),
  smevStatus: text('smevStatus'),
  tryCount: integer('tryCount'),
  parameters: untyped('parameters'),
  uosSource: text('uosSource'),
  hasAgreement: boolean('hasAgreement'),
  hasIIS: boolean('hasIIS'),
  regFullName: text('regFullName'),
  clientId: numberOrText('clientId'),
  lastName: text('lastName'),
  firstName: text('firstName'),
  secondName: text('secondName'),
  gender: untyped('gender'),
  genderName: text('genderName'),
  birthDate: text('birthDate'),
  birthPlace: text('birthPlace'),
  citizenship: text('citizenship'),
  inn: text('inn'),
  uosType: integer('uosType'),
  nameWithInitials: text('nameWithInitials'),
}) {
  override toString(): string {
    const { uid, clientId } = this;
    const hidden = ['passport*', 'inn', 'phone'].map((name) => `${name}: ***REDACTED***`).join(', ');
    return `UserAccountModel(uid: ${uid}, clientId: ${clientId}, ${hidden})`;
  }
}

import { boolean, dateTime, id, integer, list, number, one, secretText, text, untyped } from '~/platform/fields';
import { record } from '~/platform/record';

/** The client as the stream tells of them. */
export class WsUserRiskChangedUser extends record('WsUserRiskChangedUser', {
  userId: id('userId'),
  login: text('login'),
  twoFactor: boolean('twoFactor'),
  mobilePhone: text('mobilePhone'),
  firstName: text('firstName'),
  lastName: text('lastName'),
  middleName: text('middleName'),
  countryId: integer('countryId'),
  zipCode: text('zipCode'),
  address: text('address'),
  isMobileConfirmed: boolean('isMobileConfirmed'),
  status: text('status'),
  statusId: integer('statusId'),
  avatar: text('avatar'),
  currencyId: integer('currencyId'),
  riskProfileId: integer('riskProfileId'),
  riskProfileName: text('riskProfileName'),
  riskScore: untyped('riskScore'),
  riskUpdateDate: dateTime('riskUpdateDate'),
  passedTests: list('passedTests', number()),
  isQualified: boolean('isQualified'),
  role: text('role'),
  roleId: integer('roleId'),
  createdBy: id('createdBy'),
  rootCreatedBy: id('rootCreatedBy'),
  guid: text('guid'),
  externalId: text('externalId'),
  isAgreementAccepted: boolean('isAgreementAccepted'),
  regDate: dateTime('regDate'),
  lastLogin: dateTime('lastLogin'),
  connectionStatus: text('connectionStatus'),
  connectionMessage: text('connectionMessage'),
  details: untyped('details'),
  culture: text('culture'),
  pushToken: secretText('pushToken'),
  pushApp: text('pushApp'),
  email: text('email'),
  brokerId: id('brokerId'),
}) {}

/** A message of the channel "UserRiskChanged": the client's risk profile is another one now. */
export class WsUserRiskChangedModel extends record('WsUserRiskChangedModel', {
  channel: text('channel'),
  user: one('user', WsUserRiskChangedUser),
}) {}

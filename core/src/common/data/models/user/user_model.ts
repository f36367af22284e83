import { lenientText } from '~/core/src/common/data/network/network_parser';
import { boolean, dateTime, id, integer, list, number, readObject, secretText, text, untyped } from '~/platform/fields';
import type { JsonObject } from '~/platform/json';
import { record } from '~/platform/record';

/** The backend writes `eMail`, stored records have `email`. */
function readUserEmail(json: JsonObject): unknown {
  return json.eMail ?? json.email;
}

const Profile = record('UserModel', {
  userId: id('userId'),
  login: text('login'),
  twoFactor: boolean('twoFactor'),
  mobilePhone: untyped('mobilePhone'),
  firstName: text('firstName'),
  lastName: text('lastName'),
  middleName: untyped('middleName'),
  countryId: integer('countryId'),
  zipCode: untyped('zipCode'),
  address: untyped('address'),
  isMobileConfirmed: untyped('isMobileConfirmed'),
  status: text('status'),
  statusId: integer('statusId'),
  avatar: text('avatar'),
  currencyId: integer('currencyId'),
  riskProfileId: integer('riskProfileId'),
  riskProfileName: text('riskProfileName'),
  riskScore: untyped('riskScore'),
  riskDate: untyped('riskDate'),
  passedTests: list('passedTests', number()),
  isQualified: boolean('isQualified'),
  isServiceEnabled: boolean('isServiceEnabled'),
  isMarginEnabled: boolean('isMarginEnabled'),
  role: text('role'),
  roleId: integer('roleId'),
  createdBy: id('createdBy'),
  guid: untyped('guid'),
  externalId: lenientText('externalId'),
  isAgreementAccepted: boolean('isAgreementAccepted'),
  regDate: dateTime('regDate'),
  lastLogin: untyped('lastLogin'),
  connectionStatus: lenientText('connectionStatus'),
  connectionMessage: text('connectionMessage'),
  details: untyped('details'),
  culture: text('culture'),
  pushToken: secretText('pushToken'),
  apiKey: secretText('apiKey'),
  email: text('email'),
});

export class UserModel extends Profile {
  static override fromJson<R>(this: new (...given: never[]) => R, json: unknown): R {
    const object = readObject(json);
    return Profile.fromJson.call(UserModel, { ...object, email: readUserEmail(object) }) as R;
  }
}

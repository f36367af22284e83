import { XString } from '~/core/src/extensions/string_extension';
import type { DateTime } from '~/platform/date_time';
import { value } from '~/platform/fields';
import { record } from '~/platform/record';
import { SaveLeadRequest } from '~/trading_app/modules/open_account/data/models/save_lead_request/save_lead_request';
import type { Suggestion } from '~/trading_app/modules/open_account/data/models/suggestion/suggestion_model';

/** An address is never typed: the client searches for it and chooses one. */
export class AddressState extends record('AddressState', {
  chosen: value<Suggestion | null>(null),
  /** What the last search has found; null before the first. */
  suggestions: value<readonly Suggestion[] | null>(null),
  error: value(''),
}) {}

/** What the client tells about themselves beyond their passport. */
export class PersonalDataState extends record('PersonalDataState', {
  isMale: value(true),
  birthDate: value<DateTime | null>(null),
  birthPlace: value(''),
  /** The taxpayer number. */
  inn: value(''),
  email: value(''),
  isEmailVerified: value(false),
  /** Where the client is registered, as their passport says. */
  passportAddress: value(new AddressState()),
  /** Where they live. */
  realAddress: value(new AddressState()),
  /** They live where they are registered. */
  sameAddress: value(false),
}) {
  get isPersonalDataReady(): boolean {
    const { birthDate, inn, birthPlace, email, isEmailVerified, passportAddress, realAddress, sameAddress } = this;
    return (
      birthDate !== null &&
      XString.extractDigits(inn).length === 12 &&
      passportAddress.chosen?.isHouse === true &&
      birthPlace !== '' &&
      (sameAddress || realAddress.chosen?.isHouse === true) &&
      email !== '' &&
      isEmailVerified
    );
  }

  toRequest(id: string): SaveLeadRequest {
    const { birthDate, birthPlace, email, inn, isMale, passportAddress, realAddress, sameAddress } = this;
    const regAddressStr = passportAddress.chosen?.unrestrictedValue ?? null;
    const liveAddressStr = sameAddress ? regAddressStr : (realAddress.chosen?.unrestrictedValue ?? null);
    const gender = isMale ? 'M' : 'F';
    return new SaveLeadRequest({ birthDate, birthPlace, email, gender, inn, liveAddressStr, regAddressStr, id });
  }
}

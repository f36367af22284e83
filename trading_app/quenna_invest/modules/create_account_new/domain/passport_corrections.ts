import type { PassportFormData } from '~/trading_app/quenna_invest/modules/create_account_new/data/models/passport_form_data';
import type { PassportMismatch } from '~/trading_app/quenna_invest/modules/create_account_new/data/models/upload_passport_response';

export type CorrectedField =
  'firstName' | 'lastName' | 'middleName' | 'dateOfBirth' | 'serialNumber' | 'issuedBy' | 'issueDate' | 'expiryDate';

/** Patterns for the cabinet's names of passport fields, in lower case. The first one that matches decides. */
const names: readonly (readonly [RegExp, CorrectedField | null])[] = [
  [/type/, null],
  [/first.*name|name.*first/, 'firstName'],
  [/last.*name|name.*last/, 'lastName'],
  [/middle|patronymic|second.*name|name.*second/, 'middleName'],
  [/birth/, 'dateOfBirth'],
  [/serial|number/, 'serialNumber'],
  [/issued ?by|authority/, 'issuedBy'],
  [/expir/, 'expiryDate'],
  [/issue/, 'issueDate'],
  [/document/, 'serialNumber'],
];

/** The field that a difference is about; null for one that cannot be corrected here. */
export function correctedField({ propertyName }: PassportMismatch): CorrectedField | null {
  const name = propertyName?.toLowerCase() ?? '';
  return names.find(([pattern]) => pattern.test(name))?.[1] ?? null;
}

/** Whether all corrections are there: an empty one would replace what the cabinet knows. */
export function areCorrected(mismatches: readonly PassportMismatch[], entered: readonly string[]): boolean {
  const needed = mismatches.map(correctedField).map((field) => field !== null && field !== 'middleName');
  return needed.every((isNeeded, index) => !isNeeded || Boolean(entered[index]?.trim()));
}

/** The passport with what the client has now entered for each difference. */
export function correctPassport(
  passport: PassportFormData,
  mismatches: readonly PassportMismatch[],
  entered: readonly string[],
): PassportFormData {
  const corrections = mismatches.map((mismatch, index) => [correctedField(mismatch), entered[index]?.trim()]);
  return passport.copyWith(Object.fromEntries(corrections.filter(([field]) => field !== null)));
}

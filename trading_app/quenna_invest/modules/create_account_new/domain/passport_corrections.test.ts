import { expect, it } from 'vitest';
import { PassportFormData } from '~/trading_app/quenna_invest/modules/create_account_new/data/models/passport_form_data';
import { PassportMismatch } from '~/trading_app/quenna_invest/modules/create_account_new/data/models/upload_passport_response';
import { areCorrected, correctedField, correctPassport } from './passport_corrections';

it.each([
  ['firstName', 'firstName'],
  ['Last name', 'lastName'],
  ['secondName', 'middleName'],
  ['Patronymic', 'middleName'],
  ['Date of birth', 'dateOfBirth'],
  ['Document number', 'serialNumber'],
  ['Document', 'serialNumber'],
  ['Document type', null],
  ['Document issue date', 'issueDate'],
  ['issuedBy', 'issuedBy'],
  ['Issued by', 'issuedBy'],
  ['Issuing authority', 'issuedBy'],
  ['issueDate', 'issueDate'],
  ['Date of expiry', 'expiryDate'],
  ['Document expiry date', 'expiryDate'],
  ['Gender', null],
  [null, null],
])('takes %s for %s', (propertyName, field) => {
  expect(correctedField(new PassportMismatch({ propertyName }))).toBe(field);
});

it('replaces what differed, and nothing else', () => {
  const passport = new PassportFormData({ firstName: 'Ani', lastName: 'Sarkisian', serialNumber: 'AN1' });
  const names = ['Last name', 'Document type', 'Middle name'];
  const mismatches = names.map((propertyName) => new PassportMismatch({ propertyName }));
  const corrected = correctPassport(passport, mismatches, [' Sargsyan ', 'ID card', '']);
  expect(corrected).toEqual(passport.copyWith({ lastName: 'Sargsyan' }));
  expect([' Sargsyan ', ' '].map((lastName) => areCorrected(mismatches, [lastName, '', '']))).toEqual([true, false]);
});

import { expect, it } from 'vitest';
import { PassportFormData } from '~/trading_app/quenna_invest/modules/create_account_new/data/models/passport_form_data';
import { PassportMismatch } from '~/trading_app/quenna_invest/modules/create_account_new/data/models/upload_passport_response';
import { correctedField, correctPassport } from './passport_corrections';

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
  const mismatches = ['Last name', 'Document type', 'Gender'].map(
    (name) => new PassportMismatch({ propertyName: name }),
  );
  const corrected = correctPassport(passport, mismatches, [' Sargsyan ', 'ID card', 'female']);
  expect(corrected).toEqual(passport.copyWith({ lastName: 'Sargsyan' }));
});

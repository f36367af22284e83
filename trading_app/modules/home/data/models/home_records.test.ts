import { expect, it } from 'vitest';
import { ReportDates } from './report_dates/report_dates';
import { RequisitesModel } from './requisites/requisites_model';
import { UserAccountModel } from './user_account/user_account_model';

it.each([
  [12345, 12345],
  ['12345', 12345],
  ['9007199254740993', 9007199254740993n],
  ['12.5', 12.5],
  ['abc', null],
  ['', null],
  [true, null],
])('reads the client number %j as %s', (clientId, number) => {
  expect(UserAccountModel.fromJson({ clientId }).clientId).toBe(number);
});

it('prints no personal data of a user', () => {
  const hidden = 'passport*: ***REDACTED***, inn: ***REDACTED***, phone: ***REDACTED***';
  const user = UserAccountModel.fromJson({ clientId: 5, inn: '7700', phone: '7900', passportNumber: '4500' });
  expect(String(user)).toBe(`UserAccountModel(uid: null, clientId: 5, ${hidden})`);
});

it('takes years, months and days for report dates', () => {
  const { formatToDateTime } = ReportDates.fromJson({ list: ['2024', '202403', '20240315'] });
  expect(formatToDateTime.map((date) => date.toIso().slice(0, 10))).toEqual(['2024-01-01', '2024-03-01', '2024-03-15']);
  expect(ReportDates.fromJson({}).formatToDateTime).toEqual([]);
  expect(() => new ReportDates({ list: ['20241'] }).formatToDateTime).toThrow('Unsupported date format: 20241');
});

it('writes the requisites that there are', () => {
  const written = RequisitesModel.fromJson({ inn: '7700', bic: '0445' }).toJson();
  expect(written).toMatchObject({ inn: '7700', bic: '0445', bankName: null, recipient: null, swift: null });
  expect(written).not.toHaveProperty('kpp');
});

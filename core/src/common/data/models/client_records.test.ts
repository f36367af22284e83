import { beforeAll, describe, expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { ConnectionModel, ConnectionRequest } from './connection/connection_model';
import { JwtDecodeModel } from './connection/jwt_decode_model';
import { Country } from './country/country';
import { Token } from './session/token';
import { TransactionModel } from './transaction/transaction_model';
import { UserModel } from './user/user_model';

beforeAll(() => CoreL10n.load('ru'));

it('never prints a secret', () => {
  const binding = { login: 'SECRET', password: 'SECRET', sessionId: 7 };
  const records = [
    Token.fromJson({ jwt: 'SECRET', refreshToken: 'SECRET' }),
    ConnectionModel.fromJson(binding),
    ConnectionRequest.prod(binding),
    UserModel.fromJson({ apiKey: 'SECRET', pushToken: 'SECRET' }),
  ];
  expect(records.join()).not.toContain('SECRET');
  expect(String(new Token())).toBe('Token(jwt: ***REDACTED***, refreshToken: ***REDACTED***, refreshExpiresAt: null)');
});

it('binds a session to all agreements, in the sandbox too', () => {
  const binding = { login: 'refresh', password: 'access', sessionId: 7 };
  const body = { connectorId: 2, ...binding, active: true };
  expect(ConnectionRequest.prod(binding).toJson()).toEqual({ ...body, connectionString: 'ALL_AGREEMENTS' });
  expect(ConnectionRequest.dev(binding).toJson()).toEqual({ ...body, connectionString: 'SANDBOX;ALL_AGREEMENTS' });
});

describe('JwtDecodeModel', () => {
  const payload = Buffer.from('{"clientid":"Ж>?","agreements":"A-1 B-2","exp":1.9}').toString('base64url');

  it('reads the claims of a token, padded or not', () => {
    for (const token of [`head.${payload}.`, `head.${payload}==.sign`]) {
      expect(JwtDecodeModel.fromToken(token)).toMatchObject({ clientid: 'Ж>?', agreements: 'A-1 B-2', exp: 1 });
    }
  });

  it.each(['', payload, `head.${payload}`, `head.${payload}.sign.more`, 'head.e30x.sign', 'head.!.sign'])(
    'refuses "%s" without quoting it',
    (token) => {
      expect(() => JwtDecodeModel.fromToken(token)).toThrow(/^not a JSON web token$/);
    },
  );
});

describe('UserModel', () => {
  it.each([
    [{ eMail: 'a@b.am', email: 'c@d.am' }, 'a@b.am'],
    [{ eMail: null, email: 'c@d.am' }, 'c@d.am'],
    [{}, null],
  ])('finds the e-mail in %o', (json, email) => {
    const user = UserModel.fromJson(json);
    expect(user.email).toBe(email);
    expect(UserModel.fromJson(user.toJson()).equals(user)).toBe(true);
  });

  it('takes values of any type where the backend varies, and refuses them elsewhere', () => {
    const user = UserModel.fromJson({ externalId: 7, connectionStatus: true, mobilePhone: 374 });
    expect(user).toMatchObject({ externalId: '7', connectionStatus: 'true', mobilePhone: 374 });
    expect(() => UserModel.fromJson({ userId: '7' })).toThrow('UserModel "userId"');
    expect(() => UserModel.fromJson({ eMail: 7 })).toThrow('UserModel "email"');
  });
});

it.each([
  ['Deposit', 'Пополнение', 'arrow_circle_down'],
  ['Withdrawal', 'Вывод', 'arrow_circle_up'],
  ['Dividend', 'Выплата дивидендов', 'percent'],
  ['Commission', 'Комиссия', 'percent'],
  ['Tax', null, 'percent'],
  [null, null, 'percent'],
])('names a transaction of type %s "%s"', (type, name, icon) => {
  const { localizedType, icon: path } = TransactionModel.fromJson({ type });
  expect([localizedType, path]).toEqual([name, `assets/icons/${icon}.svg`]);
});

it('names a country in the languages that it knows', () => {
  const armenia = { name: 'Armenia', flag: '🇦🇲', code: 'AM', dialCode: '374', minLength: 8, maxLength: 8 };
  const country = Country.fromJson({ ...armenia, nameTranslations: { ru: 'Армения' } });
  expect(['ru', 'hy', 'RU'].map((language) => country.localizedName(language))).toEqual([
    'Армения',
    'Armenia',
    'Armenia',
  ]);
  expect(country.toJson()).toMatchObject({ regionCode: '', isPreferred: false, nameTranslations: { ru: 'Армения' } });
  expect(() => Country.fromJson(armenia)).toThrow('Country "nameTranslations": is missing');
  expect(() => Country.fromJson({ ...armenia, nameTranslations: { ru: null } })).toThrow('expected a text');
});

import { beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { UserModel } from '~/core/src/common/data/models/user/user_model';
import { SessionEnd, StaleAnswer } from '~/core/src/common/data/storage/session_end';
import { locator } from '~/platform/locator';
import { storeIn } from '~/platform/testing/secrets';
import { FakeWire, refusal, serviceOver } from '~/platform/testing/wire';
import { LogService } from '~/trading_app/core/logging/log_service';
import { AuthApiService } from '~/trading_app/core/network/api_services/auth_api_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { GetLocaleUseCase } from '~/trading_app/modules/profile/domain/use_cases/get_locale_use_case';
import { CreatePasswordParams, CreatePasswordUseCase } from './create_password_use_case';
import { LoginParams, LoginUseCase } from './login_use_case';
import { VerifyOtpParams, VerifyOtpUseCase } from './otp_use_cases';

const pushToken = vi.hoisted(() => vi.fn(async (): Promise<string | null> => null));
vi.mock('~/platform/push_messages', () => ({ pushToken }));

const login = vi.fn<AuthApiService['login']>();
const verifyOtp = vi.fn();
const createPassword = vi.fn();
const entries = new Map<string, string>();
const storage = new SecureStorage(storeIn(entries));
locator.standIn(AuthApiService, { login, verifyOtp, createPassword });
locator.standIn(GetLocaleUseCase, { execute: async () => 'en' });
locator.singleton(SecureStorage, storage);
const signIn = new LoginUseCase();
const params = new LoginParams({ phone: '+374 (77) 12-34-56', password: 'Ararat2024' });

beforeEach(async () => {
  await CoreL10n.load('en');
  entries.clear();
  locator.singleton(LogService, new LogService());
});

it('signs in and keeps what later screens need', async () => {
  login.mockResolvedValue(new UserModel({ userId: 1001, apiKey: 'key' }));
  pushToken.mockRejectedValueOnce(new Error('no service'));
  await signIn.execute(params);
  expect(login).toHaveBeenLastCalledWith({
    login: '+37477123456',
    password: 'Ararat2024',
    otp: null,
    culture: 'ru-RU',
    pushToken: null,
    pushApp: 'VELKOR.INVEST',
  });
  const kept = { api_key: 'key', user_id_key: '1001', password: 'Ararat2024', phone_number: '+37477123456' };
  expect(Object.fromEntries(entries)).toEqual(kept);

  login.mockResolvedValue(new UserModel({ apiKey: '' }));
  await signIn.execute(params.copyWith({ otpCode: '12345', locale: 'hy' }));
  expect(login).toHaveBeenLastCalledWith(expect.objectContaining({ otp: '12345', culture: 'hy-AM' }));
  expect(Object.fromEntries(entries)).toEqual(kept);
  expect(`${params}${locator.get(LogService).logs}`).not.toMatch(/Ararat|12-34|123456/);
});

it.each<[end: string, answer: AuthApiService['login']]>([
  ['failed', async () => Promise.reject(new Error('refused'))],
  [
    'is answered after the client has signed out',
    (given) => {
      const answer = serviceOver(new FakeWire('200 {"userId":1001,"apiKey":"key"}'), AuthApiService).login(given);
      SessionEnd.raise();
      return answer;
    },
  ],
])('keeps nothing of a login that %s', async (_case, answer) => {
  login.mockImplementation(answer);
  await expect(signIn.execute(params)).rejects.toThrow();
  expect(entries.size).toBe(0);
});

it('signs nobody in who has left while the push service was asked', async () => {
  login.mockClear();
  pushToken.mockImplementationOnce(async () => {
    await Promise.resolve();
    SessionEnd.outdate();
    return null;
  });
  await expect(signIn.execute(params)).rejects.toThrow(StaleAnswer);
  expect(login).not.toHaveBeenCalled();
});

const registered = new UserModel({ userId: 1002, apiKey: 'new' });
const isThere = refusal({ message: 'The phone number is registered already' });

it.each<[string, () => Promise<unknown>, () => Promise<UserModel>, string | undefined]>([
  ['is answered', async () => registered, () => Promise.reject(isThere), '1002'],
  ['gets no answer', () => Promise.reject(refusal(null, 504)), async () => registered, '1002'],
  ['is refused, since an earlier one got no answer', () => Promise.reject(isThere), async () => registered, '1002'],
  [
    'is refused',
    () => Promise.reject(isThere),
    () => Promise.reject(refusal({ message: 'Wrong password' })),
    undefined,
  ],
  [
    'gets no answer, and the client has left',
    async () => {
      await Promise.resolve();
      SessionEnd.raise();
      throw refusal(null, 504);
    },
    async () => registered,
    undefined,
  ],
  [
    'is refused, and the client has left',
    async () => {
      await Promise.resolve();
      SessionEnd.raise();
      throw isThere;
    },
    async () => registered,
    undefined,
  ],
])('stores the credentials of whoever is registered: the request %s', async (_case, creates, signsIn, userId) => {
  createPassword.mockImplementation(creates);
  login.mockImplementation(signsIn);
  const registering = new CreatePasswordUseCase().execute(new CreatePasswordParams(params));
  await registering.catch(() => {});
  const kept = { api_key: 'new', user_id_key: userId, password: 'Ararat2024', phone_number: '+37477123456' };
  expect(Object.fromEntries(entries)).toEqual(userId === undefined ? {} : kept);
});

it('fails where the answer to a code leads to no page', async () => {
  const verify = () => new VerifyOtpUseCase().execute(new VerifyOtpParams({ phone: '+37477123456', code: '12345' }));
  verifyOtp.mockResolvedValueOnce({ status: 205 });
  expect(await verify()).toBe(205);
  verifyOtp.mockResolvedValueOnce({ status: 201 });
  await expect(verify()).rejects.toThrow('Something went wrong at verifying OTP code');
});

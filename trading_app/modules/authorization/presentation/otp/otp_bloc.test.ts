import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { locator } from '~/platform/locator';
import { readSettings } from '~/platform/settings';
import exampleSettings from '~/settings.example.json';
import {
  SendOtpParams,
  SendOtpUseCase,
  VerifyOtpParams,
  VerifyOtpUseCase,
} from '~/trading_app/modules/authorization/domain/use_cases/otp_use_cases';
import { OtpBloc } from './otp_bloc';

await CoreL10n.load('en');
readSettings(exampleSettings);
const { incorrectCode, unknownError } = CoreL10n.current;

const verify = vi.fn<VerifyOtpUseCase['execute']>();
const send = vi.fn<SendOtpUseCase['execute']>();
let bloc: OtpBloc;
let told: unknown[];

beforeEach(() => {
  vi.useFakeTimers();
  vi.resetAllMocks();
  locator.standIn(CoreAppStorage, { getTraderEnv: async () => 'prod' });
  locator.standIn(VerifyOtpUseCase, { execute: verify });
  locator.standIn(SendOtpUseCase, { execute: send });
  const phone = '+374 77 123456';
  bloc = new OtpBloc({
    resendOtpParams: new SendOtpParams({ phone, reset: true }),
    verifyOtpParams: (code) => new VerifyOtpParams({ phone, code }),
    onVerify: (statusCode) => statusCode === 200,
  });
  told = [];
  bloc.stream.subscribe(({ message, status, statusCode }) => {
    if (status === 'error') told.push(message);
    if (status === 'success') told.push(statusCode);
  });
});

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it('checks a whole code, once at a time', async () => {
  bloc.codeChanged('1234');
  await bloc.verify();
  bloc.codeChanged('12345');
  verify.mockResolvedValueOnce(204).mockResolvedValueOnce(200);
  await Promise.all([bloc.verify(), bloc.verify()]);
  expect(verify.mock.calls).toEqual([[new VerifyOtpParams({ phone: '+374 77 123456', code: '12345' })]]);
  await bloc.verify();
  expect(told).toEqual([incorrectCode, unknownError, 200]);
  expect(String(bloc.state)).not.toContain('12345');
});

it('tells nobody of an answer that comes after the page was left', async () => {
  bloc.codeChanged('12345');
  verify.mockResolvedValue(200);
  const checked = bloc.verify();
  bloc.close();
  await checked;
  expect(told).toEqual([]);
});

it('has another code sent a minute after the last tap, also when the clock is set', async () => {
  send.mockImplementation(() => new Promise((resolve) => setTimeout(resolve, 5000)));
  const tap = async () => {
    void bloc.resendCode('token');
    await vi.advanceTimersByTimeAsync(5000);
  };
  await tap();
  await tap();
  expect(send).toHaveBeenCalledTimes(1);
  expect(send.mock.calls[0]?.[0]).toMatchObject({ reset: true, turnstileToken: 'token' });
  vi.setSystemTime(Date.now() - 3600_000);
  // Time in which the phone slept, and ran no timers.
  vi.stubGlobal('phoneClock', { now: () => performance.now() + 50_000 });
  await tap();
  expect(send).toHaveBeenCalledTimes(2);
});

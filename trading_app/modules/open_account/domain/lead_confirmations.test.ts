import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { locator } from '~/platform/locator';
import { settle } from '~/platform/testing/settle';
import { refusal } from '~/platform/testing/wire';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { ConfirmationCubit } from '~/trading_app/modules/common/presentation/confirmation/confirmation_cubit';
import type { SmsConfirmation } from '~/trading_app/modules/common/presentation/confirmation/sms_confirmation';
import { LeadConfirmations } from './lead_confirmations';

const sent = { success: true, sessionId: 's1', errorMessage: null };
const done = { success: true, errorMessage: null };
const send = vi.fn();
const sign = vi.fn();
const getLeadsStatus = vi.fn();
const setBrisolPassword = vi.fn();
const onRegistered = vi.fn();
let leads: LeadConfirmations;

beforeEach(async () => {
  await CoreL10n.load('en');
  for (const call of [send, sign, setBrisolPassword, onRegistered]) call.mockReset();
  locator.standIn(BrisolApiService, {
    ...{ sendRegisterCode: send, registerCode: sign, sendEmailCode: send, verifyEmail: sign },
    ...{ edoSendCode: send, edoSign: sign, reviewSendCode: send, reviewSignCode: sign },
    ...{ documentSendCode: send, signDocument: sign, getLeadsStatus },
  });
  locator.standIn(SecureStorage, { setBrisolPassword });
  leads = new LeadConfirmations('lead-1');
});

afterEach(() => void vi.useRealTimers());

const kinds: Readonly<Record<string, () => SmsConfirmation>> = {
  registration: () => leads.registration('chosen', onRegistered),
  email: () => leads.email('a@b.ru'),
  exchange: () => leads.documentExchange(),
  review: () => leads.review(),
  contract: () => leads.contract(7, 'Baikal'),
};

const OFFLINE = 'An unknown error occurred. Please try again later.';

/** `[what the first code is answered with, what the client's code is answered with, what they read]` */
it.each<[string, object | null, object | null, string | null]>([
  ['registration', sent, { ...done, login: '+7912' }, null],
  ['registration', { ...sent, sessionId: null }, null, ''],
  ['registration', sent, { ...done, success: false, errorMessage: 'Wrong' }, 'Wrong'],
  ['registration', sent, { ...done, login: null }, ''],
  ['email', null, { data: { isValid: true } }, null],
  ['email', null, { data: {} }, 'Email Not Verified.'],
  ['exchange', sent, done, null],
  ['exchange', { success: false, errorMessage: null }, null, 'Something went wrong'],
  ['exchange', sent, refusal({ message: 'Busy' }), ''],
  ['review', {}, done, null],
  ['review', {}, { success: true, errorMessage: '' }, null],
  ['review', {}, { success: true, errorMessage: 'Expired' }, 'Expired'],
  ['review', {}, { success: false, errorMessage: null }, 'Something went wrong'],
  ['contract', sent, done, null],
  ['contract', sent, { success: false, errorMessage: null }, 'An Error Occurred'],
  ['contract', sent, new Error('offline'), OFFLINE],
])('takes the code for the %s after %j and %j', async (kind, sending, signing, error) => {
  send.mockResolvedValue(sending);
  if (signing instanceof Error) sign.mockRejectedValue(signing);
  else sign.mockResolvedValue(signing);
  const cubit = new ConfirmationCubit((kinds[kind] as () => SmsConfirmation)());
  await settle();
  await cubit.confirm('12345');
  expect([cubit.state.isConfirmed, cubit.state.error]).toEqual([error === null, error ?? '']);
  expect([send.mock.calls.length, sign.mock.calls.length]).toEqual([1, signing === null ? 0 : 1]);
});

it.each([
  ['documentSigned', ''],
  ['edoSigned', 'Failed to get a response'],
])('looks up whether the contract is signed when the answer is lost: %s', async (status, error) => {
  send.mockResolvedValue(sent);
  sign.mockRejectedValue(refusal(null, 504));
  getLeadsStatus.mockResolvedValue({ status });
  const cubit = new ConfirmationCubit(leads.contract(7, 'Baikal'));
  await settle();
  vi.useFakeTimers();
  void cubit.confirm('12345');
  await vi.advanceTimersByTimeAsync(20_000);
  expect([cubit.state.isConfirmed, cubit.state.error]).toEqual([error === '', error]);
});

it('keeps the password that was registered, and tells the login', async () => {
  send.mockResolvedValue(sent);
  sign.mockResolvedValue({ ...done, login: '+7912' });
  const confirmation = leads.registration('chosen', onRegistered);
  await confirmation.resend();
  await confirmation.confirm('12345');
  expect(sign.mock.lastCall?.[1].toJson()).toEqual({
    code: '12345',
    confirmPassword: 'chosen',
    password: 'chosen',
    id: 'lead-1',
    sessionId: 's1',
  });
  expect([setBrisolPassword.mock.lastCall, onRegistered.mock.lastCall]).toEqual([['chosen'], ['+7912']]);
});

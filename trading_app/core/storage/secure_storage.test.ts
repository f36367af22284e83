import { firstValueFrom } from 'rxjs';
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { CoreSecureStorage } from '~/core/src/common/data/storage/core_secure_storage';
import { SessionEnd, StaleAnswer } from '~/core/src/common/data/storage/session_end';
import { DateTime } from '~/platform/date_time';
import type { SecureStore } from '~/platform/secure_store';
import { HeldOperation } from '~/platform/testing/held_operation';
import { storeIn } from '~/platform/testing/secrets';
import { settle } from '~/platform/testing/settle';
import { SecureStorage } from './secure_storage';

const deleted = vi.hoisted(() => [] as string[]);
vi.mock('~/platform/files', () => ({ deleteDocument: async (name: string) => void deleted.push(name) }));

const entries = new Map<string, string>();
const storage = new SecureStorage(storeIn(entries));

beforeEach(() => {
  entries.clear();
  deleted.length = 0;
});

it('deletes all but the partner password and its login, also when called twice at once', async () => {
  entries.set('api_key', 'key').set('phone_number', '+37400000000').set('pin_code_key_1', '1234');
  await storage.deleteAll();
  expect([...entries]).toEqual([]);

  entries.set('api_key', 'key').set('phone_number', '+37400000000').set('brisol_password', 'secret');
  const other = new CoreSecureStorage(storeIn(entries));
  const meanwhile = firstValueFrom(SessionEnd.stream).then(() => other.deleteAll());
  await storage.deleteAll();
  await meanwhile;
  expect(Object.fromEntries(entries)).toEqual({ brisol_password: 'secret', brisol_login: '+37400000000' });
});

it('gives the partner password to its client alone, though others sign in and out meanwhile', async () => {
  entries.set('phone_number', '+37400000001');
  await storage.setBrisolPassword('secret');
  const known = [await storage.getBrisolPassword()];
  for (const login of ['+37400000002', '+37400000001']) {
    await storage.deleteAll();
    known.push(await storage.getBrisolPassword());
    await storage.setLogin(login);
    known.push(await storage.getBrisolPassword());
  }
  expect(known).toEqual(['secret', null, null, null, 'secret']);
  await storage.setLogin('+37400000002');
  await storage.setBrisolPassword('other');
  expect(await storage.getBrisolPassword()).toBe('other');
});

it('makes answers stale while it is still being wiped: a late one would store the former client again', async () => {
  const wiping = new HeldOperation<[], void>();
  const lasts = SessionEnd.watch();
  void new CoreSecureStorage({ ...storeIn(entries), deleteAll: wiping.execute } as SecureStore).deleteAll();
  await settle();
  expect(lasts()).toBe(false);
  await wiping.end(0, undefined);
});

it('forgets who signed in before at the partner broker, and in the cabinet', async () => {
  await storage.setBrisolClientId('1');
  await storage.setBrisolTokens({ jwt: 'new', refreshToken: 'new' });
  await storage.setQuennaInvestTokens({ jwt: 'old', refreshToken: 'old' });
  await storage.setQuennaInvestTokens({ jwt: 'new', refreshToken: null });
  expect([await storage.getBrisolClientId(), await storage.quennaInvestRefreshToken()]).toEqual([null, null]);
});

it('refuses a secret if the client signs out while it is being read', async () => {
  entries.set('api_key', 'key');
  const [key, isSignedIn] = [storage.getApiKey(), storage.hasAuthenticatedSession()];
  SessionEnd.raise();
  await expect(key).rejects.toThrow(StaleAnswer);
  expect(await isSignedIn).toBe(true);
});

it('clears the draft of an account with its photo', async () => {
  await storage.setOpenAccountPassportDraft('{}');
  await storage.setOpenAccountPersonalInfoDraft('{}');
  await storage.setOpenAccountPassportImagePath('passport.jpg');
  await storage.clearOpenAccountDraft();
  await storage.clearOpenAccountDraft();
  expect([[...entries], deleted]).toEqual([[], ['passport.jpg']]);
});

it('counts wrong PINs and remembers the lock', async () => {
  await storage.setPinWrongAttempts(4);
  const end = DateTime.local(2024, 3, 1);
  await storage.setPinLockUntil(end);
  expect([await storage.getPinWrongAttempts(), await storage.getPinLockUntil()]).toEqual([4, end]);
  await storage.setPinWrongAttempts(0);
  await storage.setPinCode('');
  entries.set('pin_lock_until_ms', 'soon');
  expect([await storage.getPinWrongAttempts(), await storage.getPinLockUntil()]).toEqual([0, null]);
  await storage.clearPinAttemptState();
  expect([...entries]).toEqual([]);
});

it('reads the exact user id or none', async () => {
  await storage.setUserId(9007199254740993n);
  expect(await storage.getUserId()).toBe(9007199254740993n);
  entries.set('user_id_key', '12a');
  expect([await storage.getUserId(), await storage.hasAuthenticatedSession()]).toEqual([null, true]);
});

it.each([
  [{}, false],
  [{ brisol_jwt_token: '', api_key: '' }, false],
  [{ api_key: 'key' }, true],
  [{ quenna_invest_token_key: 'token' }, true],
  [{ user_id_key: '' }, true],
])('with %o stored, being signed in is %s', async (stored, isSignedIn) => {
  for (const [key, value] of Object.entries(stored)) entries.set(key, value);
  expect(await storage.hasAuthenticatedSession()).toBe(isSignedIn);
});

it('reads the PIN once the phone is unlocked, if it was locked while the app started', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const page = Object.assign(new EventTarget(), { hidden: false });
  vi.stubGlobal('document', page);
  const turn = async (hidden: boolean) => {
    page.hidden = hidden;
    page.dispatchEvent(new Event('visibilitychange'));
    await vi.advanceTimersByTimeAsync(300);
  };
  entries.set('pin_code_key_1', '1234');
  let isLocked = true;
  const read = async (key: string) => {
    if (isLocked) throw new Error('The secure store cannot be read');
    return entries.get(key) ?? null;
  };
  const pin = new SecureStorage({ ...storeIn(entries), read } as SecureStore).getPinCode();
  await vi.advanceTimersByTimeAsync(300);
  await turn(true);
  await vi.advanceTimersByTimeAsync(60_000);
  await turn(false);
  isLocked = false;
  await vi.advanceTimersByTimeAsync(1000);
  expect(await pin).toBe('1234');
});

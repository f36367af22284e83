import { beforeEach, describe, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { locator } from '~/platform/locator';
import { readSettings } from '~/platform/settings';
import { HeldOperation } from '~/platform/testing/held_operation';
import { settle } from '~/platform/testing/settle';
import { refusal } from '~/platform/testing/wire';
import exampleSettings from '~/settings.example.json';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { type SendOtpParams, SendOtpUseCase } from '~/trading_app/modules/authorization/domain/use_cases/otp_use_cases';
import { PasswordRecoveryBloc } from '~/trading_app/modules/authorization/presentation/password_recovery/password_recovery_bloc';
import { LogoutUseCase } from '~/trading_app/modules/profile/domain/use_cases/logout_use_case';
import { LoginBloc } from './login_bloc';

await CoreL10n.load('en');
readSettings(exampleSettings);
const { incorrectPhoneNumber, turnstileFailed } = CoreL10n.current;

const refused = (code: number) => refusal({ code, message: `refused ${code}` });

const logout = vi.fn();
let sending: HeldOperation<[SendOtpParams], void>;

/** Follows what the screen is told. */
function follow<B extends LoginBloc | PasswordRecoveryBloc>(bloc: B) {
  const told: string[] = [];
  bloc.stream.subscribe(({ status, message }) => {
    if (status === 'success' || status === 'error') told.push(message || status);
  });
  return { bloc, told };
}

function openLogin() {
  const { bloc, told } = follow(new LoginBloc());
  bloc.onPhoneChanged('+374 77 123456');
  return { bloc, told };
}

beforeEach(() => {
  sending = new HeldOperation();
  logout.mockReset();
  locator.standIn(LogoutUseCase, { execute: logout });
  locator.standIn(CoreAppStorage, { getTraderEnv: async () => 'dev' });
  locator.standIn(SecureStorage, { hasAuthenticatedSession: async () => true });
  locator.standIn(SendOtpUseCase, sending);
});

describe('signing in', () => {
  it('asks once for a code, and again after a refusal', async () => {
    const { bloc, told } = openLogin();
    void bloc.submit('');
    void bloc.submit('token');
    void bloc.submit('token');
    expect(bloc.state.turnstileSiteKey).toBe('');
    await settle();
    expect(sending.given).toMatchObject([[{ numbersOnlyPhone: '37477123456', reset: false }]]);
    await sending.end(0, refused(1008));
    // Ends the session of an earlier client, who left before choosing a PIN.
    expect(logout).toHaveBeenCalledOnce();
    expect(bloc.state.turnstileSiteKey).toBe(exampleSettings.captcha.siteKeys.dev);
    for (const code of [1008, 1001]) {
      void bloc.submit('token');
      await settle();
      await sending.end(-1, refused(code));
    }
    void bloc.submit('token');
    await settle();
    await sending.end(-1);
    expect(told).toEqual([turnstileFailed, turnstileFailed, 'refused 1001', 'success']);
  });

  it('forgets the answer when the number was corrected or the page left', async () => {
    const { bloc, told } = openLogin();
    void bloc.submit('token');
    bloc.onPhoneChanged('+374 77 123457');
    void bloc.submit('token');
    await settle();
    await sending.end(0);
    expect([told, bloc.state.status]).toEqual([[], 'loading']);
    bloc.close();
    await sending.end(1);
    expect(told).toEqual([]);
  });

  it('refuses the late answer to a sign-in that the client has left', async () => {
    const former = SessionEnd.guard(Promise.resolve('key'));
    void openLogin().bloc.submit('token');
    await expect(former).rejects.toThrow();
  });

  it('asks for the code after the end of a former session, which would make the answer stale', async () => {
    const leaving = new HeldOperation<[], void>();
    locator.standIn(LogoutUseCase, leaving);
    void openLogin().bloc.submit('token');
    await settle();
    expect(sending.given).toEqual([]);
    await leaving.end(0);
    expect(sending.given).toHaveLength(1);
  });

  it('refuses to go on without a good number, each time it is tried', () => {
    const { bloc, told } = openLogin();
    bloc.onPhoneChanged();
    void bloc.submit('token');
    void bloc.submit('token');
    expect([told, sending.given]).toEqual([[incorrectPhoneNumber, incorrectPhoneNumber], []]);
  });
});

it('goes on to a new password also when a code was sent before', async () => {
  const { bloc, told } = follow(new PasswordRecoveryBloc('+7 (912) 345-67-89'));
  for (const failure of [refused(1008), refused(1001), undefined]) {
    void bloc.submit('token');
    await sending.end(-1, failure);
  }
  expect(sending.given[0]).toMatchObject([{ numbersOnlyPhone: '79123456789', reset: true }]);
  expect(told).toEqual([turnstileFailed, 'success', 'success']);
});

it.each([
  ['+7 (912) 345-67-89', true],
  ['+7 (912) 345-67-8', false],
  ['+47 912 34 567', true],
])('takes %s for a whole phone number: %s', (phone, isPossible) => {
  expect(new PasswordRecoveryBloc(phone).state.isPhoneValid).toBe(isPossible);
});

import { beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { HeldOperation } from '~/platform/testing/held_operation';
import { refusal } from '~/platform/testing/wire';
import { ConfirmationCubit } from './confirmation_cubit';
import { type Confirmation, SmsConfirmation } from './sms_confirmation';

beforeEach(() => CoreL10n.load('en'));

it('does what was confirmed once, with the token of the latest code', async () => {
  const sendCode = vi.fn().mockResolvedValueOnce('first').mockResolvedValueOnce('second');
  const act = new HeldOperation<[Confirmation], void>();
  const cubit = new ConfirmationCubit(await SmsConfirmation.begin(sendCode, act.execute));
  void cubit.confirm('111111');
  await act.end(0, refusal({ message: 'Wrong code' }));
  expect(cubit.state).toMatchObject({ error: 'Wrong code', isLoading: false, isConfirmed: false });
  cubit.clearError();

  await cubit.resend();
  for (const code of ['123456', '123456']) void cubit.confirm(code);
  void cubit.resend();
  await act.end(1, undefined);
  await cubit.confirm('123456');
  expect(act.given.map(([{ confirmationToken }]) => confirmationToken)).toEqual(['first', 'second']);
  expect([cubit.state.isConfirmed, cubit.state.error, sendCode.mock.calls.length]).toEqual([true, '', 2]);
});

// @vitest-environment happy-dom
import { act } from 'react';
import { beforeAll, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { notices } from '~/core/src/common/presentation/overlays/notices';
import { RouterView } from '~/platform/router/router_view';
import { StackRouter } from '~/platform/router/routers';
import { HeldOperation } from '~/platform/testing/held_operation';
import { button, draw, tap, typeText } from '~/platform/testing/page';
import { settle } from '~/platform/testing/settle';
import { refusal } from '~/platform/testing/wire';
import type { Confirmation } from '~/trading_app/modules/common/presentation/confirmation/sms_confirmation';
import { VelkorMarginalDocsSignRoute, VelkorMarginalOtpRoute } from '~/trading_app/navigation/routes';
import { listed } from './docs_signing_screen';
import { SignDoc } from './sign_docs';

vi.mock(import('~/platform/files'), async (original) => ({
  ...(await original()),
  openFile: () => Promise.reject(new Error('No viewer')),
}));

const saidLast = () => notices.value.at(-1)?.message;

beforeAll(async () => {
  await CoreL10n.load('en');
  for (const { page } of [VelkorMarginalDocsSignRoute, VelkorMarginalOtpRoute]) await page.load();
});

it('has one code sent each time the client confirms, and signs with the latest', async () => {
  const sending = new HeldOperation<[], string>();
  const signing = new HeldOperation<[Confirmation], void>();
  const onConfirmed = vi.fn();
  const router = new StackRouter([VelkorMarginalDocsSignRoute, VelkorMarginalOtpRoute]);
  const docs = [new SignDoc({ title: 'Agreement' })];
  await router.replaceAll([
    VelkorMarginalDocsSignRoute({
      signing: { docs, sendCode: sending.execute, sign: signing.execute },
      title: 'Service',
      description: 'Sign',
      codeRoute: VelkorMarginalOtpRoute,
      onConfirmed,
    }),
  ]);
  await draw(<RouterView router={router} />);
  expect(button('Agreement').disabled).toBe(false);

  await tap('Confirm');
  await act(() => sending.end(0, refusal({ message: 'busy' })));
  expect(saidLast()).toBe('Busy');
  for (const token of ['first', 'second']) {
    await act(async () => {
      button('Confirm').click();
      button('Confirm').click();
    });
    await act(() => sending.end(-1, token));
    expect(router.top?.name).toBe('VelkorMarginalOtpRoute');
    if (token === 'first') await act(() => router.pop());
  }
  expect(sending.given).toHaveLength(3);

  await typeText('012345');
  await act(() => signing.end(0, refusal({ message: 'wrong code' })));
  expect(document.body.textContent).toContain('wrong code');
  await typeText('123456');
  await act(() => signing.end(1, undefined));
  await act(settle);
  expect(signing.given).toEqual([
    [{ confirmationToken: 'second', confirmationCode: '012345' }],
    [{ confirmationToken: 'second', confirmationCode: '123456' }],
  ]);
  expect(onConfirmed).toHaveBeenCalledOnce();
});

it('shows an error when a document does not open: the client would sign it unread', async () => {
  listed(new SignDoc({ title: 'Agreement', file: new File([], 'agreement.pdf') })).onOpened();
  await settle();
  expect(saidLast()).toBe(CoreL10n.current.unknownError);
});

// @vitest-environment happy-dom
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { notices } from '~/core/src/common/presentation/overlays/notices';
import { route } from '~/platform/router/route';
import { RouterView } from '~/platform/router/router_view';
import { StackRouter } from '~/platform/router/routers';
import { HeldState } from '~/platform/testing/held_state';
import { draw } from '~/platform/testing/page';
import { settle } from '~/platform/testing/settle';
import { usePageError } from './use_page_error';

it('shows what failed under another page once the client is back, unless a retry has succeeded', async () => {
  const accounts = new HeldState({ message: '' });
  const Home = route('HomeRoute', async () => () => {
    usePageError(accounts);
    return null;
  });
  const Lock = route('LockRoute', async () => () => null);
  const router = new StackRouter([{ page: Home.page }, { page: Lock.page }]);
  await router.replaceAll([Home()]);
  await draw(<RouterView router={router} />);
  const told = () => notices.value.map(({ message }) => message);
  const under = async (...messages: string[]) => {
    void router.push(Lock());
    await act(settle);
    act(() => {
      for (const message of messages) accounts.emit({ message });
    });
    expect(told()).toEqual([]);
    await act(() => router.pop());
    await act(settle);
  };

  await under('Lost', '');
  expect(told()).toEqual([]);
  await under('Lost');
  expect(told()).toEqual(['Lost']);
  notices.next([]);
  await under();
  expect(told()).toEqual([]);

  // The phone has fallen asleep again: the page loads anew when it wakes up.
  const isHidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
  act(() => accounts.emit({ message: 'Cut off' }));
  isHidden.mockReturnValue(false);
  document.dispatchEvent(new Event('visibilitychange'));
  await act(settle);
  expect(told()).toEqual([]);
});

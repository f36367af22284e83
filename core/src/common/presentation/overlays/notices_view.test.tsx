// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { route } from '~/platform/router/route';
import { StackRouter } from '~/platform/router/routers';
import { draw } from '~/platform/testing/page';
import { showErrorOnTop, showOverlayError, showOverlaySuccess } from './notices';
import { NoticesView } from './notices_view';

const Home = route('HomeRoute', async () => () => null);
const Lock = route('LockRoute', async () => () => null);

const pass = (milliseconds: number) => act(() => vi.advanceTimersByTimeAsync(milliseconds));
const said = () => document.body.textContent;

beforeEach(() => vi.useFakeTimers());
afterEach(() => {
  act(() => SessionEnd.raise());
  vi.useRealTimers();
});

it('shows banners that waited behind the PIN lock one after the other, and none to another client', async () => {
  const router = new StackRouter([{ page: Home.page }, { page: Lock.page, staysOnTop: true }]);
  await router.replaceAll([Home(), Lock()]);
  await draw(<NoticesView router={router} />);
  act(() => {
    showOverlayError('Not connected');
    showOverlaySuccess('Sold');
    showErrorOnTop('Wrong PIN');
  });
  await pass(10_000);
  expect(said()).toBe('Wrong PIN');
  act(() => SessionEnd.raise());
  expect(said()).toBe('');

  act(() => {
    showOverlayError('Not connected');
    showOverlaySuccess('Sold');
  });
  await act(() => router.replaceAll([Home()]));
  await pass(5000);
  expect(said()).toBe('');
  await act(() => router.replaceAllNamed('/home-route'));
  await pass(1000);
  expect(said()).toBe('Not connected');
  await pass(200);
  expect(said()).toBe('Sold');
  await pass(1200);
  // Without a lock, the latest takes the place of the one before at once.
  for (const message of ['Bought', 'Sent']) {
    act(() => showOverlaySuccess(message));
    expect(said()).toBe(message);
  }
});

it('does not show a banner again after the PIN lock when it could be read before', async () => {
  const router = new StackRouter([{ page: Home.page }, { page: Lock.page, staysOnTop: true }]);
  await router.replaceAll([Home()]);
  await draw(<NoticesView router={router} />);
  act(() => showOverlayError('No answer'));
  await pass(1200);
  const seen = [said()];
  await act(() => router.replaceAll([Lock()]));
  await act(() => router.replaceAllNamed('/home-route'));
  expect([...seen, said()]).toEqual(['No answer', '']);
});

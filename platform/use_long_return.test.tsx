// @vitest-environment happy-dom
import { expect, it, vi } from 'vitest';
import { draw } from './testing/page';
import { settle } from './testing/settle';
import { useLongReturn } from './use_long_return';

function Page({ reload }: { reload: () => void }) {
  useLongReturn(reload);
  return null;
}

it('loads anew after more than a minute away, and once there is a network again', async () => {
  let now = 0;
  vi.stubGlobal('phoneClock', { now: () => now });
  const turn = (hidden: boolean) => {
    vi.spyOn(document, 'hidden', 'get').mockReturnValue(hidden);
    document.dispatchEvent(new Event('visibilitychange'));
  };
  const reload = vi.fn();
  vi.stubGlobal('fetch', async () => Promise.reject(new TypeError('offline')));
  await draw(<Page reload={reload} />);
  const loads = [59, 61, 3600].map((seconds) => {
    turn(true);
    now += seconds * 1000;
    turn(false);
    return reload.mock.calls.length;
  });
  expect(loads).toEqual([0, 1, 2]);
  for (const isOnline of [true, false, true]) {
    vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnline);
    window.dispatchEvent(new Event(isOnline ? 'online' : 'offline'));
    await settle();
  }
  expect(reload).toHaveBeenCalledTimes(3);
});

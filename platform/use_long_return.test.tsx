// @vitest-environment happy-dom
import { expect, it, vi } from 'vitest';
import { loadAtNextChance, longReturns } from './lifecycle';
import { draw } from './testing/page';
import { settle } from './testing/settle';
import { useLongReturn } from './use_long_return';

function Page({ reload }: { reload: () => void }) {
  useLongReturn(reload);
  return null;
}

it('loads anew after more than a minute away, as soon as the phone has a network', async () => {
  let now = 0;
  vi.stubGlobal('phoneClock', { now: () => now });
  vi.stubGlobal('fetch', async () => Promise.reject(new TypeError('offline')));
  const reload = vi.fn();
  await draw(<Page reload={reload} />);
  const cuts: boolean[] = [];
  const listener = longReturns.subscribe((mayBeCut) => cuts.push(mayBeCut));
  const loads = async () => {
    await settle();
    return reload.mock.calls.length;
  };
  const connect = (isOnline: boolean) => {
    vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnline);
    window.dispatchEvent(new Event(isOnline ? 'online' : 'offline'));
    return loads();
  };
  const turn = (hidden: boolean) => {
    vi.spyOn(document, 'hidden', 'get').mockReturnValue(hidden);
    document.dispatchEvent(new Event('visibilitychange'));
    return loads();
  };
  const returnAfter = async (seconds: number) => {
    await turn(true);
    now += seconds * 1000;
    return turn(false);
  };
  expect([await connect(true), await returnAfter(59), await returnAfter(61)]).toEqual([0, 0, 1]);
  expect([await connect(false), await returnAfter(3600), await connect(true), await connect(true)]).toEqual([
    1, 1, 2, 2,
  ]);
  // Out of sight it waits, also for what has failed there.
  expect([await turn(true), await connect(false), await connect(true), await turn(false)]).toEqual([2, 2, 2, 3]);
  await turn(true);
  loadAtNextChance();
  // At each return the phone reports its network once more, though it is the same.
  expect([await connect(true), await turn(false), await returnAfter(1)]).toEqual([3, 4, 4]);
  // From Wi-Fi to the mobile network without a moment offline.
  Object.assign(navigator, { connection: { type: 'cellular' } });
  expect([await connect(true), await connect(true)]).toEqual([5, 5]);
  expect(cuts).toEqual([true, true, true, false, true]);
  listener.unsubscribe();
});

// @vitest-environment happy-dom
import { expect, it, vi } from 'vitest';
import { draw } from './testing/page';
import { useLongReturn } from './use_long_return';

function Page({ reload }: { reload: () => void }) {
  useLongReturn(reload);
  return null;
}

it('loads anew after more than a minute away', async () => {
  let now = 0;
  vi.stubGlobal('phoneClock', { now: () => now });
  const turn = (hidden: boolean) => {
    vi.spyOn(document, 'hidden', 'get').mockReturnValue(hidden);
    document.dispatchEvent(new Event('visibilitychange'));
  };
  const reload = vi.fn();
  await draw(<Page reload={reload} />);
  const loads = [59, 61, 3600].map((seconds) => {
    turn(true);
    now += seconds * 1000;
    turn(false);
    return reload.mock.calls.length;
  });
  expect(loads).toEqual([0, 1, 2]);
});

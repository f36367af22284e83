// @vitest-environment happy-dom
import { expect, it, vi } from 'vitest';
import { draw } from './testing/page';
import { WebView } from './web_view';

const place = vi.hoisted(() => vi.fn());
vi.mock('@capacitor/core', () => {
  const plugin = { addListener: async () => ({ remove() {} }), open() {}, close() {}, place };
  return { registerPlugin: () => plugin };
});

it('shows once the page of the app has arrived, and hides while anything but the shield lies over it', async () => {
  vi.useFakeTimers();
  const [shield, sheet] = [document.createElement('div'), document.createElement('div')];
  shield.dataset.shield = '';
  let over = [shield];
  document.elementsFromPoint = () => [...over, document.querySelector('[id^=web-view]') as Element];
  await draw(<WebView url="https://partner.example" />);
  const shown: boolean[] = [];
  for (const now of [[shield], [], [shield], [sheet], [shield, sheet]]) {
    over = now;
    await vi.advanceTimersByTimeAsync(20);
    shown.push(place.mock.lastCall?.[0].isShown);
  }
  expect(shown).toEqual([false, true, true, false, false]);
});

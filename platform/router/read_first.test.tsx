// @vitest-environment happy-dom
import { act } from 'react';
import { expect, it, onTestFinished, vi } from 'vitest';
import { button, draw } from '~/platform/testing/page';
import { ReadFirst, UNTIL_READ } from './read_first';

it('makes all buttons wait after a tap that came too early, since what took it may go away', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const pass = (milliseconds: number) => act(() => vi.advanceTimersByTimeAsync(milliseconds));
  const isWaiting = (name: string) => button(name).parentElement?.getAttribute('aria-disabled');
  const buttons = ['Done', 'Buy'].map((name) => (
    <ReadFirst key={name}>
      <button type="button">{name}</button>
    </ReadFirst>
  ));
  await draw(buttons);
  await pass(UNTIL_READ - 100);
  const tap = new Event('pointerup', { bubbles: true });
  Object.defineProperty(tap, 'timeStamp', { value: performance.now() });
  await act(async () => button('Done').dispatchEvent(tap));
  await pass(650);
  expect(isWaiting('Buy')).toBe('true');
  await pass(100);
  expect(isWaiting('Buy')).toBe('false');
});

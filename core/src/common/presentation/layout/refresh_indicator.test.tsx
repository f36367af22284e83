// @vitest-environment happy-dom
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { draw } from '~/platform/testing/page';
import { RefreshIndicator } from './refresh_indicator';

it('refreshes a list that is pulled at its top, and only there', async () => {
  const onRefresh = vi.fn();
  const show = (list: string) =>
    draw(
      <RefreshIndicator onRefresh={onRefresh}>
        <ul key={list}>
          <li />
        </ul>
      </RefreshIndicator>,
    );
  const element = (name: string) => document.querySelector(name) as HTMLElement;
  const scrollTo = (scrollTop: number) => {
    element('ul').scrollTop = scrollTop;
    return act(async () => element('ul').dispatchEvent(new Event('scroll')));
  };
  const pull = async () => {
    for (const [type, clientY] of Object.entries({ pointerdown: 0, pointermove: 200, pointerup: 200 })) {
      const event = new PointerEvent(type, { clientY, isPrimary: true, bubbles: true });
      await act(async () => element('li').dispatchEvent(event));
    }
    await act(() => vi.advanceTimersByTimeAsync(1000));
    return onRefresh.mock.calls.length;
  };
  vi.useFakeTimers();
  await show('active');
  expect(await pull()).toBe(1);
  await scrollTo(500);
  await act(async () => element('li').dispatchEvent(new Event('scroll')));
  expect(await pull()).toBe(1);
  await scrollTo(0);
  expect(await pull()).toBe(2);
  await scrollTo(500);
  await show('filled');
  expect(await pull()).toBe(3);
  vi.useRealTimers();
});

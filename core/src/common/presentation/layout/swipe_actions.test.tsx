// @vitest-environment happy-dom
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { draw } from '~/platform/testing/page';
import { SwipeActions } from './swipe_actions';

it('takes no tap on a button that slides, and closes when the list scrolls or another row is touched', async () => {
  const onReject = vi.fn();
  const reject = (
    <button type="button" onClick={onReject}>
      Reject
    </button>
  );
  await draw(
    <ul>
      <SwipeActions actions={reject}>Sale</SwipeActions>
      <SwipeActions actions={reject}>Purchase</SwipeActions>
    </ul>,
  );
  const [sale, purchase] = [...document.querySelectorAll('ul > div')] as [Element, Element];
  Object.defineProperty(sale, 'scrollWidth', { value: 100 });
  const touch = (type: string, at: number) => {
    sale.scrollLeft = at;
    const event = new MouseEvent(type, { detail: 1, bubbles: true });
    return act(async () => sale.querySelector('button')?.dispatchEvent(event));
  };
  for (const [from, to] of [
    [60, 100],
    [100, 60],
  ] as const) {
    await touch('pointerdown', from);
    await touch('click', to);
  }
  expect(onReject).not.toHaveBeenCalled();
  await touch('pointerdown', 100);
  await touch('click', 100);
  expect(onReject).toHaveBeenCalledOnce();

  const close = vi.spyOn(sale, 'scrollTo');
  purchase.dispatchEvent(new Event('scroll'));
  expect(close).not.toHaveBeenCalled();
  sale.parentElement?.dispatchEvent(new Event('scroll'));
  expect(close).toHaveBeenCalledOnce();
  purchase.dispatchEvent(new Event('pointerdown'));
  expect(close).toHaveBeenCalledTimes(2);
});

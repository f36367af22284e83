// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { draw } from '~/platform/testing/page';
import { ConnectionLoadingAnimation } from './connection_loading_animation';
import { InfiniteScrollView } from './infinite_scroll_view';

beforeEach(async () => {
  vi.useFakeTimers();
  await CoreL10n.load('en');
});
afterEach(() => vi.useRealTimers());

describe('the connection screen', () => {
  const onSuccess = vi.fn();
  const onTimeout = vi.fn();
  const show = (isSuccess: boolean) =>
    draw(<ConnectionLoadingAnimation isSuccess={isSuccess} onSuccess={onSuccess} onTimeout={onTimeout} />);
  const pass = (seconds: number) => act(() => vi.advanceTimersByTimeAsync(seconds * 1000));
  const calls = () => [onSuccess.mock.calls.length, onTimeout.mock.calls.length];

  beforeEach(() => vi.clearAllMocks());

  it('gives up after 100 seconds', async () => {
    await show(false);
    expect(document.body.textContent).toContain('Creating Connection');
    await pass(10);
    expect(document.body.textContent).toContain('Waiting');
    await pass(89);
    expect(calls()).toEqual([0, 0]);
    await pass(1);
    expect(calls()).toEqual([0, 1]);
  });

  it.each([8, 97])('does not time out any more once it succeeds, after %i seconds', async (seconds) => {
    await show(false);
    await pass(seconds);
    await show(true);
    await pass(3);
    await show(true);
    expect(document.body.textContent).toContain('Loading Accounts');
    await pass(2);
    expect(calls()).toEqual([1, 0]);
    await pass(200);
    expect(calls()).toEqual([1, 0]);
  });
});

describe('the endless list', () => {
  const onLoadMore = vi.fn();
  const show = (hasMore: boolean) => draw(<InfiniteScrollView hasMore={hasMore} onLoadMore={onLoadMore} />);

  async function scrollTo(scrollTop: number, scrollHeight = 2000): Promise<void> {
    const list = document.body.firstElementChild?.firstElementChild as HTMLElement;
    Object.defineProperties(list, {
      clientHeight: { value: 600, configurable: true },
      scrollHeight: { value: scrollHeight, configurable: true },
      scrollTop: { value: scrollTop, configurable: true },
    });
    await act(async () => list.dispatchEvent(new Event('scroll')));
  }

  it('asks for a page once each time the end comes near, as long as there is one', async () => {
    vi.clearAllMocks();
    await show(true);
    for (const position of [0, 1199, 1200, 1400, 1250]) await scrollTo(position);
    expect(onLoadMore).toHaveBeenCalledOnce();
    await scrollTo(900);
    await scrollTo(1300);
    expect(onLoadMore).toHaveBeenCalledTimes(2);
    await show(false);
    await scrollTo(1400);
    await show(true);
    await scrollTo(0, 600);
    expect(onLoadMore).toHaveBeenCalledTimes(2);
    await scrollTo(1400);
    expect(onLoadMore).toHaveBeenCalledTimes(3);
  });
});

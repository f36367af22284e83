// @vitest-environment happy-dom
import { act, type ReactNode } from 'react';
import { createRoot, type Root } from 'react-dom/client';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { ConnectionLoadingAnimation } from './connection_loading_animation';
import { InfiniteScrollView } from './infinite_scroll_view';

let root: Root;
let container: HTMLElement;

beforeEach(async () => {
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
  vi.useFakeTimers();
  await CoreL10n.load('en');
  container = document.createElement('div');
  root = createRoot(container);
});

afterEach(async () => {
  await act(async () => root.unmount());
  vi.useRealTimers();
});

const show = (content: ReactNode) => act(async () => root.render(content));

describe('the connection screen', () => {
  const onSuccess = vi.fn();
  const onTimeout = vi.fn();
  const draw = (isSuccess: boolean) =>
    show(<ConnectionLoadingAnimation isSuccess={isSuccess} onSuccess={onSuccess} onTimeout={onTimeout} />);
  const pass = (seconds: number) => act(() => vi.advanceTimersByTimeAsync(seconds * 1000));
  const calls = () => [onSuccess.mock.calls.length, onTimeout.mock.calls.length];

  beforeEach(() => vi.clearAllMocks());

  it('gives up after 100 seconds', async () => {
    await draw(false);
    expect(container.textContent).toContain('Creating Connection');
    await pass(10);
    expect(container.textContent).toContain('Waiting');
    await pass(89);
    expect(calls()).toEqual([0, 0]);
    await pass(1);
    expect(calls()).toEqual([0, 1]);
  });

  it.each([8, 97])('forgets about waiting once it succeeds, after %i seconds', async (seconds) => {
    await draw(false);
    await pass(seconds);
    await draw(true);
    await pass(3);
    await draw(true);
    expect(container.textContent).toContain('Loading Accounts');
    await pass(2);
    expect(calls()).toEqual([1, 0]);
    await pass(200);
    expect(calls()).toEqual([1, 0]);
  });
});

describe('the endless list', () => {
  const onLoadMore = vi.fn();
  const draw = (hasMore: boolean) => show(<InfiniteScrollView hasMore={hasMore} onLoadMore={onLoadMore} />);

  async function scrollTo(scrollTop: number, scrollHeight = 2000): Promise<void> {
    const list = container.firstElementChild as HTMLElement;
    Object.defineProperties(list, {
      clientHeight: { value: 600, configurable: true },
      scrollHeight: { value: scrollHeight, configurable: true },
      scrollTop: { value: scrollTop, configurable: true },
    });
    await act(async () => list.dispatchEvent(new Event('scroll')));
  }

  it('asks for a page once each time the end comes near, as long as there is one', async () => {
    vi.clearAllMocks();
    await draw(true);
    for (const position of [0, 1199, 1200, 1400, 1250]) await scrollTo(position);
    expect(onLoadMore).toHaveBeenCalledOnce();
    await scrollTo(900);
    await scrollTo(1300);
    expect(onLoadMore).toHaveBeenCalledTimes(2);
    await draw(false);
    await scrollTo(1400);
    await draw(true);
    await scrollTo(0, 600);
    expect(onLoadMore).toHaveBeenCalledTimes(2);
    await scrollTo(1400);
    expect(onLoadMore).toHaveBeenCalledTimes(3);
  });
});

import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { locator } from '~/platform/locator';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { AppRouter } from '~/trading_app/navigation/app_router';
import { LifeCycleMixin } from './life_cycle_mixin';

const phone = await vi.hoisted(async () => ({ lifecycleChanges: new (await import('rxjs')).Subject() }));
vi.mock('~/platform/lifecycle', () => phone);

/** What leaves each PIN page that was opened. */
let locks: ((result?: boolean) => void)[];
let top: string;
let sessionTimeOutDuration: number;
let home: LifeCycleMixin;

beforeEach(() => {
  vi.useFakeTimers();
  locks = [];
  top = 'NavBarRoute';
  sessionTimeOutDuration = 0;
  locator.singleton<object>(AppRouter, {
    get top() {
      return { name: top };
    },
    push: () => new Promise((resolve) => locks.push(resolve)),
  });
  locator.singleton<object>(AppRemoteConfig, {
    get sessionTimeOutDuration() {
      return sessionTimeOutDuration;
    },
  });
  home = new LifeCycleMixin();
});

afterEach(() => {
  home.close();
  vi.useRealTimers();
});

/** Seconds away and back in turn, beginning with the app in use. */
async function spend(...seconds: readonly number[]): Promise<void> {
  for (const [index, duration] of seconds.entries()) {
    phone.lifecycleChanges.next(index % 2 === 0 ? 'paused' : 'resumed');
    await vi.advanceTimersByTimeAsync(duration * 1000);
  }
}

it.each([
  [0, [600.2, 1], 0],
  [0, [601, 1], 1],
  [60, [61, 1], 1],
  [60, [61, 0.3, 5, 1], 1],
  [60, [40, 0.3, 30, 1], 1],
  [60, [40, 1, 30, 1], 0],
  [60, [61, 0.3], 0],
])('with a time-out of %d, %j seconds away and back open %d locks', async (timeout, seconds, expected) => {
  sessionTimeOutDuration = timeout;
  await spend(...seconds);
  expect(locks).toHaveLength(expected);
});

it('lets nobody past but with the PIN', async () => {
  await spend(601, 1, 601, 1);
  expect(locks).toHaveLength(1);
  locks[0]?.();
  await vi.advanceTimersByTimeAsync(0);
  expect(locks).toHaveLength(2);
  locks[1]?.(true);
  await spend(601, 1);
  expect(locks).toHaveLength(3);
  SessionEnd.raise();
  locks[2]?.();
  await vi.advanceTimersByTimeAsync(0);
  expect(locks).toHaveLength(3);
});

it('does without a second PIN page', async () => {
  top = 'PinCodeRoute';
  await spend(601, 1);
  expect(locks).toHaveLength(0);
});

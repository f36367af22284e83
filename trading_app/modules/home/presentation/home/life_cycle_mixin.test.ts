import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { locator } from '~/platform/locator';
import type { RouteValue } from '~/platform/router/route';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { AppRouter } from '~/trading_app/navigation/app_router';
import { LifeCycleMixin } from './life_cycle_mixin';

const phone = await vi.hoisted(async () => ({ lifecycleChanges: new (await import('rxjs')).Subject() }));
vi.mock('~/platform/lifecycle', () => phone);

let opened: string[];
let home: LifeCycleMixin;

beforeEach(() => {
  vi.useFakeTimers();
  opened = [];
  locator.standIn(AppRouter, { pushIfNotOpened: async ({ name }: RouteValue) => void opened.push(name) });
});

afterEach(() => {
  home.close();
  vi.useRealTimers();
});

it.each([-4 * 3600, -3 * 3600])('locks after three hours away, though the clock was set by %d s', (change) => {
  locator.standIn(AppRemoteConfig, { sessionTimeOutDuration: 0 });
  home = new LifeCycleMixin();
  phone.lifecycleChanges.next('paused');
  vi.advanceTimersByTime(3 * 3600_000);
  vi.setSystemTime(Date.now() + change * 1000);
  phone.lifecycleChanges.next('resumed');
  expect(opened).toEqual(['PinCodeRoute']);
});

it.each([
  [0, [600.2], 0],
  [0, [601], 1],
  [60, [61], 1],
  [60, [40, 0.3, 30], 0],
  [60, [61, 0.3, 1], 1],
])(
  'with a time-out of %d, %j seconds away and back lock at once, %d times',
  (sessionTimeOutDuration, seconds, locks) => {
    locator.standIn(AppRemoteConfig, { sessionTimeOutDuration });
    home = new LifeCycleMixin();
    for (const [index, duration] of seconds.entries()) {
      const isAway = index % 2 === 0;
      if (isAway) phone.lifecycleChanges.next('paused');
      vi.advanceTimersByTime(duration * 1000);
      if (isAway) phone.lifecycleChanges.next('resumed');
    }
    expect(opened).toEqual(Array(locks).fill('PinCodeRoute'));
  },
);

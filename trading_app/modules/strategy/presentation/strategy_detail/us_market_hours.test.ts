import { afterEach, expect, it, vi } from 'vitest';
import { isUsMarketOpen } from './us_market_hours';

afterEach(() => vi.useRealTimers());

it.each([
  ['2025-07-07T13:29Z', false],
  ['2025-07-07T13:30Z', true],
  ['2025-07-07T20:00Z', false],
  ['2025-01-06T14:29Z', false],
  ['2025-01-06T14:30Z', true],
  ['2025-03-10T13:30Z', true],
  ['2025-11-03T13:30Z', false],
  ['2025-07-05T14:00Z', false],
])('knows whether the US market is open at %s', (instant, isOpen) => {
  vi.useFakeTimers({ now: new Date(instant) });
  expect(isUsMarketOpen()).toBe(isOpen);
});

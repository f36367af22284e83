import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Debouncer } from './debouncer';
import { Throttler } from './throttler';

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

it('a debouncer runs the last call of a burst', () => {
  const ran: number[] = [];
  const debouncer = new Debouncer(500);
  for (const call of [1, 2, 3]) {
    debouncer.run(() => ran.push(call));
    vi.advanceTimersByTime(200);
  }
  expect(ran).toEqual([]);
  vi.advanceTimersByTime(300);
  expect(ran).toEqual([3]);
});

it('a throttler runs a call at once and drops the rest of the second', () => {
  const ran: number[] = [];
  const throttler = new Throttler();
  for (let call = 0; call < 5; call++) {
    throttler.run(() => ran.push(call));
    vi.advanceTimersByTime(501);
  }
  expect(ran).toEqual([2, 4]);
});

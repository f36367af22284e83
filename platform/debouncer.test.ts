import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Debouncer } from './debouncer';

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

it('runs the last call of a burst', () => {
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

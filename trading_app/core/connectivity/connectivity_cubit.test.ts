import { Subject } from 'rxjs';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ConnectivityCubit } from './connectivity_cubit';

const phone = vi.hoisted(() => ({ isOnline: true, changes: null as unknown as Subject<void> }));
vi.mock('~/platform/connectivity', () => ({
  hasNetwork: async () => phone.isOnline,
  get networkChanges() {
    return phone.changes;
  },
}));

beforeEach(() => {
  vi.useFakeTimers();
  phone.isOnline = true;
  phone.changes = new Subject();
});

afterEach(() => vi.useRealTimers());

function change(isOnline: boolean): void {
  phone.isOnline = isOnline;
  phone.changes.next();
}

it('waits until the networks have settled, and looks at once when asked', async () => {
  const cubit = new ConnectivityCubit();
  const states = [cubit.state];
  cubit.stream.subscribe((state) => states.push(state));
  await vi.advanceTimersByTimeAsync(0);

  change(false);
  await vi.advanceTimersByTimeAsync(499);
  change(true);
  await vi.advanceTimersByTimeAsync(500);
  expect(states).toEqual(['unknown', 'connected']);

  change(false);
  await vi.advanceTimersByTimeAsync(500);
  phone.isOnline = true;
  await cubit.checkNow();
  expect(states).toEqual(['unknown', 'connected', 'noInternet', 'connected']);

  cubit.close();
  expect(phone.changes.observed).toBe(false);
});

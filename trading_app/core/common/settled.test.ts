import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { refusal } from '~/platform/testing/wire';
import { orLookUp } from './is_answered';
import { settled } from './settled';

const lost = () => Promise.reject(refusal(null, 504));
const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);

beforeEach(async () => {
  await CoreL10n.load('en');
  vi.useFakeTimers();
});

afterEach(() => {
  SessionEnd.raise();
  vi.useRealTimers();
});

it.each([
  [6000, async () => false, 'done'],
  [6000, lost, 'done'],
  [60_000, async () => false, 'Failed to get a response'],
])('looks for a change whose answer was lost until servers have it, after %i ms', async (knownAfter, before, end) => {
  const known = Date.now() + knownAfter;
  const outcome = orLookUp(lost(), async () => Date.now() >= known || before()).then(
    () => 'done',
    ({ message }) => message,
  );
  await pass(30_000);
  expect(await outcome).toBe(end);
});

it('has lists loaded again after a change, also those that open meanwhile, but not for the next client', async () => {
  const heard: string[] = [];
  const listen = (name: string) => settled.subscribe(() => heard.push(name));
  const listeners = [listen('open')];
  await orLookUp(Promise.resolve(), async () => false);
  await pass(10_000);
  listeners.push(listen('opened later'));
  await pass(10_000);
  expect(heard).toEqual(['open', 'opened later']);

  await orLookUp(Promise.resolve(), async () => false);
  SessionEnd.raise();
  await pass(30_000);
  expect(heard).toHaveLength(2);
  for (const listener of listeners) listener.unsubscribe();
});

import { beforeEach, expect, it } from 'vitest';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { HeldOperation } from '~/platform/testing/held_operation';
import { settle } from '~/platform/testing/settle';
import { LatestResult } from './latest_result';

let loading: HeldOperation<[], string>;
let list: LatestResult<string>;
/** For each call of `ask`, in turn: what it was answered, or "waits". */
let ends: string[];
/** What the stream emitted. */
let told: string[];

function ask(isForced: boolean): void {
  const index = ends.push('waits') - 1;
  const end = (how: unknown) => (ends[index] = String(how));
  void list.get({ isForced }).then(end, end);
}

function listen(): void {
  list.stream.subscribe((outcome) => told.push(outcome.status === 'fulfilled' ? outcome.value : 'failed'));
}

beforeEach(() => {
  loading = new HeldOperation();
  list = new LatestResult(loading.execute);
  [ends, told] = [[], []];
  listen();
});

it('shares one request between all who ask at the same time, and loads again when forced', async () => {
  ask(false);
  ask(false);
  await settle();
  ask(true);
  ask(true);
  ask(false);
  expect(loading.given).toHaveLength(2);
  await loading.end(0, 'old');
  expect([ends, told]).toEqual([Array(5).fill('waits'), []]);
  await loading.end(1, 'new');
  ask(false);
  await settle();
  expect([ends, told, loading.given.length]).toEqual([Array(6).fill('new'), ['new'], 2]);
});

it('keeps what there is when a later load fails', async () => {
  ask(true);
  await loading.end(0, new Error('offline'));
  expect([ends, told]).toEqual([['Error: offline'], ['failed']]);
  ask(false);
  listen();
  await loading.end(1, 'good');
  ask(true);
  await loading.end(2, new Error('offline'));
  ask(false);
  await settle();
  expect([ends.slice(1), told]).toEqual([
    ['good', 'Error: offline', 'good'],
    ['failed', 'good', 'good'],
  ]);
});

it('keeps no stale result for the next client', async () => {
  ask(true);
  SessionEnd.raise();
  ask(false);
  await loading.end(0, 'theirs');
  expect([ends, told]).toEqual([['StaleAnswer: The client has signed out', 'waits'], []]);
  await loading.end(1, 'mine');
  SessionEnd.raise();
  listen();
  ask(false);
  expect([ends, told]).toEqual([['StaleAnswer: The client has signed out', 'mine', 'waits'], ['mine']]);
});

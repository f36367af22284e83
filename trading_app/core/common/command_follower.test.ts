import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { SessionEnd, StaleAnswer } from '~/core/src/common/data/storage/session_end';
import { latestService } from '~/core/testing/websocket_service';
import { HttpFailure } from '~/platform/http/client';
import { HeldOperation } from '~/platform/testing/held_operation';
import { refusal } from '~/platform/testing/wire';
import { CommandFollower, type CommandOutcome } from './command_follower';

vi.mock('~/core/src/common/data/network/services/websocket_service', () => import('~/core/testing/websocket_service'));

let follower: CommandFollower;
let request: HeldOperation<[], void>;
let outcome: CommandOutcome | Error | null;

const hear = (commandId: number | null, status: string, given: object = {}) =>
  latestService().push({ command: { commandId, accountId: 1, status, ...given } });

const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);

async function follow(target: object = { accountId: 1 }): Promise<void> {
  outcome = null;
  follower.follow(request.execute, target, 10_000).then(
    (result) => {
      outcome = result;
    },
    (failure) => {
      outcome = failure;
    },
  );
  await pass(0);
}

beforeEach(() => {
  vi.useFakeTimers();
  request = new HeldOperation();
  follower = new CommandFollower();
});

afterEach(() => {
  follower.close();
  SessionEnd.raise();
  vi.useRealTimers();
});

it('follows only its own command, even if that ends before the request is accepted', async () => {
  hear(7, 'Progress');
  await follow();
  expect(request.given).toHaveLength(1);
  hear(7, 'Completed');
  hear(8, 'Completed', { accountId: 2 });
  hear(null, 'Completed');
  hear(6, 'Error', { strategyId: 3, message: 'The strategy is closed to new accounts' });
  hear(9, 'Progress');
  await pass(0);
  expect(outcome).toBeNull();
  hear(9, 'Error', { accountId: null, message: 'The market is closed' });
  await pass(0);
  expect(outcome).toBeNull();
  void request.end(0, undefined);
  await pass(0);
  expect(outcome).toEqual({ status: 'refused', message: 'The market is closed' });

  // A later message about command 9 does not end the next request.
  await follow();
  void request.end(1, undefined);
  hear(9, 'Completed');
  await pass(0);
  expect(outcome).toBeNull();
  hear(10, 'Completed');
  await pass(0);
  expect(outcome).toEqual({ status: 'completed' });
});

it('does not take a late refusal of the previous request for its own', async () => {
  await follow();
  void request.end(0, undefined);
  await pass(10_000);
  expect(outcome).toEqual({ status: 'silent' });
  await follow();
  void request.end(1, undefined);
  hear(9, 'Error', { message: 'Not enough money' });
  await pass(0);
  expect(outcome).toEqual({ status: 'unanswered' });
});

it('reads the refusal of the next client, who signs in while the former one still waits', async () => {
  await follow();
  void request.end(0, undefined);
  await pass(0);
  SessionEnd.raise();
  follower.close();
  await pass(0);
  expect(outcome).toBeInstanceOf(StaleAnswer);

  follower = new CommandFollower();
  await follow();
  void request.end(1, undefined);
  hear(9, 'Error', { message: 'Not enough money' });
  await pass(0);
  expect(outcome).toEqual({ status: 'refused', message: 'Not enough money' });
});

it('waits for the given time, counted from when the request was accepted', async () => {
  await follow();
  await pass(14_000);
  void request.end(0, undefined);
  await pass(9_999);
  expect(outcome).toBeNull();
  await pass(1);
  expect(outcome).toEqual({ status: 'silent' });
});

it('fails when the request is refused, whatever the stream says, but not when its answer is lost', async () => {
  await follow();
  hear(7, 'Completed');
  void request.end(0, refusal({ message: 'No funds' }));
  await pass(0);
  expect(outcome).toBeInstanceOf(HttpFailure);
  await follow();
  void request.end(1, refusal(null, 504));
  await pass(10_000);
  expect(outcome).toEqual({ status: 'unanswered' });
  await follow();
  // The phone gives up after 110 seconds: until then, it could still deliver the request.
  await pass(110_000);
  expect(outcome).toBeNull();
  await pass(10_000);
  expect(outcome).toEqual({ status: 'unanswered' });
});

it('sends the request though the stream does not open', async () => {
  latestService().connectWS = () => new Promise(() => {});
  await follow();
  expect(request.given).toEqual([]);
  await pass(2000);
  expect(request.given).toHaveLength(1);

  // An order is dropped if the phone has slept meanwhile, but who leaves a strategy has sold its assets already.
  for (const [target, ending, sent] of [
    [{ accountId: 1 }, { status: 'unanswered' }, 1],
    [{ accountId: 1, strategyId: 3 }, null, 2],
  ] as const) {
    await follow(target);
    vi.spyOn(performance, 'now').mockReturnValue(performance.now() + 60 * 60_000);
    await pass(2000);
    expect([outcome, request.given.length]).toEqual([ending, sent]);
  }

  await follow();
  follower.close();
  await pass(2000);
  expect(request.given).toHaveLength(2);
});

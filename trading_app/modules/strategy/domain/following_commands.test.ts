import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { latestService } from '~/core/testing/websocket_service';
import { locator } from '~/platform/locator';
import { HeldOperation } from '~/platform/testing/held_operation';
import { refusal } from '~/platform/testing/wire';
import { StrategyRepository } from '~/trading_app/modules/strategy/data/repository/strategy_repository';
import { startFollowing, stopFollowing } from './following_commands';

vi.mock('~/core/src/common/data/network/services/websocket_service', () => import('~/core/testing/websocket_service'));

const getPortfolios = vi.fn();
let request: HeldOperation<unknown[], void>;
let end: string | null;

async function begin(isWanted = true): Promise<void> {
  end = null;
  const following = { accountId: 1, strategyId: 5 };
  const change = isWanted
    ? startFollowing({ ...following, autoFollow: true })
    : stopFollowing({ ...following, portfolioId: 7 });
  change.then(
    () => {
      end = 'done';
    },
    ({ message }) => {
      end = message;
    },
  );
  await pass(0);
}

const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);

async function hear(status: string | null, given: object = {}): Promise<void> {
  latestService().push({ command: { commandId: 9, accountId: 1, strategyId: 5, status, ...given } });
  await pass(0);
}

beforeEach(async () => {
  await CoreL10n.load('en');
  vi.useFakeTimers();
  request = new HeldOperation();
  const { execute } = request;
  locator.standIn(StrategyRepository, { getPortfolios, startPortfolio: execute, portfolioStop: execute });
});

afterEach(() => {
  SessionEnd.raise();
  vi.useRealTimers();
});

it.each([
  ['Completed', {}, 'done'],
  ['Finished', { accountId: null, strategyId: null }, 'done'],
  ['Error', { message: 'The market is closed' }, 'The market is closed'],
  ['Error', {}, 'Failed to Connect'],
  ['Error', { message: ' ' }, 'Failed to Connect'],
  ['Progress', {}, null],
  ['Completed', { accountId: 2 }, null],
  ['Completed', { strategyId: 6 }, null],
  // Of an order on the same account.
  ['Completed', { strategyId: null }, null],
])('reads "%s" with %o as "%s"', async (status, given, expected) => {
  await begin();
  await hear(status, given);
  expect(end).toBeNull();
  void request.end(0, undefined);
  await pass(0);
  expect(end).toBe(expected);
});

it('looks up what was done when the broker says nothing', async () => {
  getPortfolios.mockResolvedValue([{ accountId: 1 }]);
  for (const [isWanted, expected] of [
    [true, 'done'],
    [false, 'Failed to get a response'],
  ] as const) {
    await begin(isWanted);
    void request.end(-1, undefined);
    await pass(60_000);
    expect(end).toBe(expected);
  }
});

it('waits for the end also when the server fails without a reason, since the broker may have begun', async () => {
  await begin();
  void request.end(0, refusal(null, 500));
  await pass(0);
  expect(end).toBeNull();
  await hear('Completed');
  expect(end).toBe('done');
});

it('counts what another device has done as done, though the broker refuses to do it again', async () => {
  getPortfolios.mockResolvedValue([]);
  await begin(false);
  void request.end(0, refusal({ message: 'It was stopped before' }));
  await pass(0);
  expect(end).toBe('done');
});

it('sends nothing more once the client has signed out, and listens no longer', async () => {
  const beginning = begin();
  SessionEnd.raise();
  await beginning;
  expect([request.given.length, latestService().isOpen]).toEqual([0, false]);

  await begin();
  expect([request.given.length, latestService().isOpen]).toEqual([1, true]);
  SessionEnd.raise();
  expect(latestService().isOpen).toBe(false);
});

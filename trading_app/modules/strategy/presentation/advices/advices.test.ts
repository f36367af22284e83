// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AdviceModel } from '~/core/src/common/data/models/advice/advice_model';
import { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { notificationGaps } from '~/core/testing/websocket_service';
import { DateTime } from '~/platform/date_time';
import { locator } from '~/platform/locator';
import { HeldOperation } from '~/platform/testing/held_operation';
import { refusal } from '~/platform/testing/wire';
import { SETTLING } from '~/trading_app/core/common/settled';
import { StrategyRepository } from '~/trading_app/modules/strategy/data/repository/strategy_repository';
import { passedPercent, validityText } from './advice_validity';
import { AdvicesCubit } from './advices_cubit';

vi.mock('~/core/src/common/data/network/services/websocket_service', () => import('~/core/testing/websocket_service'));

/** Of a list with a single page. */
const meta = { hasNext: false };
const adviceOf = (adviceId: number, symbol = 'A') => new AdviceModel({ adviceId, symbol, status: 'pending' });
const getSnapshotsByIds = vi.fn();
const getAdvicesPaginated = vi.fn();
let accepting: HeldOperation<[unknown], void>;
let cubit: AdvicesCubit;

const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);

beforeEach(async () => {
  await CoreL10n.load('en');
  vi.useFakeTimers();
  accepting = new HeldOperation();
  getSnapshotsByIds.mockReset().mockResolvedValue([new SymbolSnapshotModel({ symbol: 'A', price: 5 })]);
  getAdvicesPaginated.mockReset().mockResolvedValue({ items: [adviceOf(1), adviceOf(2, 'B')], meta });
  locator.standIn(StrategyRepository, { getAuthors: async () => [] });
  locator.standIn(MainApiService, {
    getSnapshotsByIds,
    getAdvicesPaginated,
    acceptAdvice: accepting.execute,
    declineAdvice: accepting.execute,
    acceptAll: () => accepting.execute('all'),
  });
  cubit = new AdvicesCubit();
  await cubit.get();
});

afterEach(() => vi.useRealTimers());

it('answers an advice once, says how that ended, and loads anew', async () => {
  const told: unknown[] = [];
  cubit.stream.subscribe(({ answer, error }) => (answer || error) && told.push(answer || error));
  void cubit.accept(1);
  void cubit.accept(1);
  void cubit.decline(1);
  void cubit.decline(2);
  void cubit.acceptAll();
  await pass(0);
  expect(accepting.given).toEqual([[1], [2]]);
  expect(cubit.state.items.filter((advice) => cubit.state.isOpen(advice))).toEqual([]);
  void accepting.end(0, refusal({ message: 'Expired' }));
  void accepting.end(1, undefined);
  await pass(0);
  expect([told, getAdvicesPaginated.mock.calls.length]).toEqual([['Expired', 'decline'], 3]);
  // The list is stale: it still has the advice that was declined.
  expect(cubit.state.items.filter((advice) => cubit.state.isOpen(advice))).toMatchObject([{ adviceId: 1 }]);
  expect(cubit.state.underWay).toEqual([]);
});

it('looks up an answer whose response is lost, and does not offer the advice again meanwhile', async () => {
  const told: unknown[] = [];
  cubit.stream.subscribe(({ answer, isUnanswered }) => (answer || isUnanswered) && told.push(answer ?? 'unanswered'));
  const open = () => cubit.state.items.filter((advice) => cubit.state.isOpen(advice)).map(({ adviceId }) => adviceId);
  const lost = refusal(null, 504);

  void cubit.accept(1);
  getAdvicesPaginated.mockResolvedValueOnce({ items: [adviceOf(1).copyWith({ status: 'filled' })], meta });
  void accepting.end(0, lost);
  await pass(0);
  expect([told, open()]).toEqual([['accept'], []]);

  // A list that is behind.
  await cubit.get();
  expect(open()).toEqual([2]);
  void cubit.accept(2);
  getAdvicesPaginated.mockRejectedValueOnce(new Error('offline'));
  void accepting.end(1, lost);
  await pass(SETTLING / 2);
  await cubit.get();
  expect([told, open()]).toEqual([['accept'], []]);
  await pass(SETTLING);
  expect([told, open(), cubit.state.canAcceptAll]).toEqual([['accept', 'unanswered'], [], false]);
  await pass(SETTLING);
  expect(open()).toEqual([2]);
});

it('shows no price of an advice that has none any more, and keeps the rest where only its status is told', () => {
  const advice = adviceOf(1).copyWith({ orderType: 'limit', displayPrice: 40 });
  cubit.update(advice);
  cubit.update(new AdviceModel({ adviceId: 1, status: 'pending' }));
  expect(cubit.state.items[0]).toMatchObject({ symbol: 'A', displayPrice: 40 });
  cubit.update(advice.copyWith({ orderType: 'market', displayPrice: null }));
  expect(cubit.state.items[0]).toMatchObject({ orderType: 'market', displayPrice: null });
});

it('loads all quotes with the list and missing ones later, and marks for a second what the stream brings', async () => {
  await cubit.get();
  await pass(0);
  const marks = () => cubit.state.items.map(({ adviceId, animationType }) => `${adviceId} ${animationType}`);
  cubit.update(adviceOf(1));
  cubit.update(adviceOf(3, 'C'));
  cubit.update(new AdviceModel({ adviceId: 4, status: 'filled' }));
  expect(marks()).toEqual(['1 update', '2 none', '3 add']);
  expect(getSnapshotsByIds.mock.calls.map(([symbols]) => symbols)).toEqual(['A,B', 'A,B', 'B,C']);
  expect(cubit.state.quotes.get('A')?.price).toBe(5);
  await pass(1000);
  expect(marks()).toEqual(['1 none', '2 none', '3 none']);
});

it('keeps the terms of a list that was loaded after a message, also once its mark ends (race)', async () => {
  cubit.update(adviceOf(1).copyWith({ quantity: 1 }));
  const loading = new HeldOperation();
  getAdvicesPaginated.mockImplementation(loading.execute);
  void cubit.refresh();
  await pass(1000);
  void loading.end(0, { items: [adviceOf(1).copyWith({ quantity: 4 })], meta });
  await pass(0);
  expect(cubit.state.items).toMatchObject([{ quantity: 4, animationType: 'none' }]);
});

it('keeps no terms from a message that waited while the phone slept, once there is a new connection', async () => {
  getAdvicesPaginated.mockResolvedValue({ items: [adviceOf(1).copyWith({ quantity: 4 })], meta });
  void cubit.refresh();
  cubit.update(adviceOf(1).copyWith({ quantity: 1 }));
  await pass(0);
  expect(cubit.state.items).toMatchObject([{ quantity: 1 }]);
  notificationGaps.next();
  await pass(2000);
  expect(cubit.state.items).toMatchObject([{ quantity: 4 }]);
});

it.each([
  ['2026-03-03T15:00:00', 0, 'Expires in 2 days'],
  ['2026-03-01T11:30:00', 0, 'Expires in 1hr'],
  ['2026-03-01T10:00:59', 0, 'Expires in 59sec'],
  ['2026-03-01T09:00:00', 100, 'Expired 09:00 01.03.2026'],
])('says when an advice ends at %s', (end, passed, text) => {
  const now = DateTime.parse('2026-03-01T10:00:00');
  const validTo = DateTime.parse(end);
  expect(validityText(validTo, now.millisecondsSinceEpoch)).toBe(text);
  expect(passedPercent(now, validTo, now.millisecondsSinceEpoch)).toBe(passed);
});

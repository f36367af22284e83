import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { OrderModel } from '~/core/src/common/data/models/order/order_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { latestService } from '~/core/testing/websocket_service';
import { DateTime } from '~/platform/date_time';
import { locator } from '~/platform/locator';
import { HeldOperation } from '~/platform/testing/held_operation';
import { refusal } from '~/platform/testing/wire';
import { SETTLING, tellChange } from '~/trading_app/core/common/settled';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import { OrdersCubit } from './orders_cubit';

vi.mock('~/core/src/common/data/network/services/websocket_service', () => import('~/core/testing/websocket_service'));

type OrderFields = ConstructorParameters<typeof OrderModel>[0];

let loading: HeldOperation<[page: number], unknown>;
let cancelling: HeldOperation<[orderId: number], void>;
let cubit: OrdersCubit;
/** Why something failed. */
let told: string[];

const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);
const at = (day: number) => DateTime.parse(`2026-03-0${day}T10:00:00Z`);
const order = (orderId: number, changes: OrderFields = {}) =>
  new OrderModel({ orderId, symbol: 'A', isActive: true, status: 'active', timestamp: at(2), ...changes });

async function load(...items: readonly OrderModel[]): Promise<void> {
  void loading.end(-1, { items, meta: { currentPage: 0, totalCount: 9, hasNext: true } });
  await pass(0);
}

function hear(order: OrderModel): void {
  latestService().push({ order: order.toJson() });
}

/** Each order with how it moves, as in "1 add". */
const listed = () => cubit.state.filtered.map(({ orderId, animationType }) => `${orderId} ${animationType}`);

beforeEach(async () => {
  await CoreL10n.load('en');
  vi.useFakeTimers();
  loading = new HeldOperation();
  cancelling = new HeldOperation();
  locator.standIn(HomeRepository, { getOrdersPaginated: loading.execute });
  locator.standIn(MainApiService, { cancelOrder: cancelling.execute });
  cubit = new OrdersCubit();
  told = [];
  cubit.stream.subscribe(({ error }) => error && told.push(error));
  await load(order(1), order(2, { timestamp: at(1) }), order(3, { isActive: false, status: 'filled' }));
});

afterEach(() => {
  cubit.close();
  vi.useRealTimers();
});

it('adds a new order to its own day, and keeps it when a load ends later (race)', async () => {
  void cubit.loadMore();
  hear(order(4));
  hear(order(5, { originId: 1 }));
  expect(listed()).toEqual(['1 none', '4 add', '2 none']);
  await load(order(4), order(6, { timestamp: null }));
  expect(loading.given).toEqual([[1], [2]]);
  expect(listed()).toEqual(['1 none', '4 add', '2 none', '6 none']);
  await pass(1000);
  expect(listed()).toEqual(['1 none', '4 none', '2 none', '6 none']);
});

it('begins where the latest order stands, and stays there once the list has all that the client did', async () => {
  tellChange({ isHeard: false });
  cubit = new OrdersCubit(null);
  await load(order(1, { timestamp: at(1) }), order(2, { isActive: false, status: 'filled' }));
  expect([cubit.state.shownStatus, listed()]).toEqual(['executed', ['2 none']]);
  hear(order(3, { timestamp: at(3) }));
  expect(cubit.state.shownStatus).toBe('active');
  await pass(SETTLING);
  await load(order(3, { timestamp: at(3) }));
  hear(order(4, { timestamp: at(4), isActive: false, status: 'filled' }));
  expect(cubit.state.shownStatus).toBe('active');
});

it('shows that an order changes before it shows what, and moves it where it belongs', async () => {
  hear(order(1, { shares: 5 }));
  expect(cubit.state.filtered[0]).toMatchObject({ shares: null, animationType: 'update' });
  await pass(1000);
  expect(cubit.state.filtered[0]).toMatchObject({ shares: 5, animationType: 'none' });

  hear(order(1, { isActive: false, status: 'filled' }));
  expect(listed()).toEqual(['1 remove', '2 none']);
  await pass(1000);
  expect(listed()).toEqual(['2 none']);
  cubit.statusChanged('executed');
  expect(listed()).toEqual(['1 add', '3 none']);

  // Gone from the list before the second is over.
  hear(order(3, { status: 'filled', isActive: true }));
  void cubit.get();
  await load(order(2));
  await pass(2000);
  cubit.statusChanged('active');
  expect(listed()).toEqual(['2 none']);
});

it('keeps of an order what a message does not tell, but no stop loss that the broker has removed', async () => {
  hear(order(1, { type: 'limit', shares: 4, stopLoss: 380 }));
  await pass(2000);
  hear(order(1, { type: 'limit' }));
  await pass(2000);
  expect(cubit.state.items.find(({ orderId }) => orderId === 1)).toMatchObject({ shares: 4, stopLoss: null });
  latestService().push({ order: { orderId: 1, status: 'Filled', isActive: false } });
  await pass(2000);
  const { status, timestamp } = cubit.state.items.find(({ orderId }) => orderId === 1) ?? {};
  expect([status, timestamp]).toEqual(['filled', at(2)]);
  latestService().push({ order: { orderId: 7, status: 'Active', isActive: true } });
  expect(listed()).toEqual(['2 none']);
});

it.each(['Expired', 'PartialFill'])('lists an order that has ended with the status "%s"', async (status) => {
  latestService().push({ order: { orderId: 1, status, isActive: false } });
  await pass(2000);
  const lists = (['active', 'executed', 'removed'] as const).map((filter) => {
    cubit.statusChanged(filter);
    return listed();
  });
  expect(lists).toEqual([['2 none'], ['1 none', '3 none'], ['1 none']]);
});

it('lists an order as active until its status says otherwise where the broker leaves out whether it is', async () => {
  void cubit.get();
  await load(order(1, { isActive: null }), order(2, { isActive: null, status: 'filled' }));
  expect(listed()).toEqual(['1 none']);
  expect(cubit.state.items.map(({ canBeCanceled }) => canBeCanceled)).toEqual([true, false]);
  cubit.statusChanged('executed');
  expect(listed()).toEqual(['2 none']);
});

it('cancels an order once, and loads the list anew', async () => {
  const first = cubit.cancel(1);
  expect(await cubit.cancel(1)).toBeUndefined();
  void cancelling.end(0, refusal({ message: 'The order is no longer active' }));
  await pass(0);
  await load(order(1, { isActive: false, status: 'filled' }));
  expect(await first).toBe(false);
  expect([told, cubit.state.isCancelling]).toEqual([['The order is no longer active'], false]);

  const second = cubit.cancel(1);
  void cancelling.end(1, undefined);
  expect(await second).toBe(true);
  expect([cancelling.given.length, loading.given]).toEqual([2, [[1], [1], [1], [1]]]);

  // The broker's servers take a while to learn of it.
  for (const isActive of [true, null]) {
    void cubit.get();
    await load(order(1, { isActive }), order(2));
    expect(listed()).toEqual(['2 none']);
  }
  await pass(SETTLING);
  await load(order(1), order(2));
  expect(listed()).toEqual(['1 none', '2 none']);
});

it.each([
  ['canceled', true, []],
  ['filled', false, ['Failed to get a response']],
] as const)('looks up an order of whose cancelling nothing was heard: %s', async (status, isCancelled, message) => {
  const cancelled = cubit.cancel(2);
  void cancelling.end(0, refusal(null, 504));
  await pass(0);
  await load(order(4));
  await load(order(2, { status, isActive: false }));
  expect([await cancelled, told, loading.given.slice(1, 3)]).toEqual([isCancelled, message, [[1], [2]]]);
  expect(cubit.state.items.find(({ orderId }) => orderId === 2)?.status).toBe(status);
});

it('sends a cancellation again, also while the list does not load', async () => {
  const first = cubit.cancel(1);
  void cancelling.end(0, refusal(null, 504));
  await pass(0);
  for (let passed = 0; passed <= SETTLING; passed += 2000) {
    void loading.end(-1, refusal(null, 500));
    await pass(2000);
  }
  expect(await first).toBe(false);

  const second = cubit.cancel(1);
  void cancelling.end(1, undefined);
  expect(await second).toBe(true);
});

it('does nothing more once it is closed', async () => {
  hear(order(4));
  cubit.close();
  const { state } = cubit;
  await pass(5000);
  expect([cubit.state === state, latestService().isDisposed, vi.getTimerCount()]).toEqual([true, true, 0]);
});

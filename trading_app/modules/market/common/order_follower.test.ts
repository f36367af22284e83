import { afterEach, expect, it, onTestFinished, vi } from 'vitest';
import { OrderModel } from '~/core/src/common/data/models/order/order_model';
import { OrderRequest } from '~/core/src/common/data/models/order/order_request';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { latestService } from '~/core/testing/websocket_service';
import { locator } from '~/platform/locator';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import { OrderFollower } from './order_follower';

vi.mock('~/core/src/common/data/network/services/websocket_service', () => import('~/core/testing/websocket_service'));

afterEach(() => {
  SessionEnd.raise();
  vi.useRealTimers();
});

const order = new OrderRequest({ accountId: 1, type: 'market', buy: true, shares: 1, symbol: 'A' });
const listed = [
  new OrderModel({ commandId: 7, symbol: 'A', buy: true }),
  new OrderModel({ commandId: 8, symbol: 'B', buy: true }),
];
const ended = (news: Partial<OrderModel>) => async () => ({ items: listed.map((order) => order.copyWith(news)) });

it.each([
  ['its own', async () => ({ items: listed }), 7, { status: 'completed' }],
  ["another device's", async () => ({ items: listed }), 8, { status: 'silent' }],
  ['one that is not listed yet', async () => ({ items: listed }), 9, { status: 'completed' }],
  ['one that the exchange refuses', ended({ status: 'error', message: 'No' }), 7, { status: 'refused', message: 'No' }],
  ['one that the exchange cancels', ended({ status: 'canceled' }), 7, { status: 'unanswered' }],
  ['one while the list fails', () => Promise.reject(new Error('offline')), 8, { status: 'completed' }],
  ['one while the list takes long', () => new Promise(() => {}), 8, { status: 'completed' }],
])('takes the end of %s for what the broker tells of it', async (_, getOrdersPaginated, commandId, outcome) => {
  vi.useFakeTimers();
  locator.standIn(MainApiService, { createOrder: async () => {} });
  locator.standIn(HomeRepository, { getOrdersPaginated });
  const follower = new OrderFollower();
  onTestFinished(() => follower.close());
  const sending = follower.send(order, 10_000);
  await vi.advanceTimersByTimeAsync(0);
  latestService().push({ command: { commandId, accountId: 1, status: 'Completed' } });
  await vi.advanceTimersByTimeAsync(10_000);
  expect(await sending).toEqual(outcome);
});

it.each([
  ['A', { status: 'unanswered' }, 7],
  ['B', { status: 'refused', message: 'No' }, 8],
])('after a silent order for A, ends a refused one for %s as %o', async (symbol, outcome, commandId) => {
  vi.useFakeTimers();
  locator.standIn(MainApiService, { createOrder: async () => {} });
  locator.standIn(HomeRepository, { getOrdersPaginated: ended({ status: 'error', message: 'No' }) });
  const follower = new OrderFollower();
  onTestFinished(() => follower.close());
  void follower.send(order, 10_000);
  await vi.advanceTimersByTimeAsync(10_000);
  const sending = follower.send(order.copyWith({ symbol }), 10_000);
  await vi.advanceTimersByTimeAsync(0);
  latestService().push({ command: { commandId, accountId: 1, status: 'Completed' } });
  expect(await sending).toEqual(outcome);
});

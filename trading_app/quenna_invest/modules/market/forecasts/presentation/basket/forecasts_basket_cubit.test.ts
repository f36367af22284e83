import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { OrderModel } from '~/core/src/common/data/models/order/order_model';
import type { OrderRequest } from '~/core/src/common/data/models/order/order_request';
import { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { lastingStorage } from '~/core/testing/lasting_storage';
import { latestService } from '~/core/testing/websocket_service';
import type { JsonObject } from '~/platform/json';
import { locator, sl } from '~/platform/locator';
import { HeldOperation } from '~/platform/testing/held_operation';
import { refusal } from '~/platform/testing/wire';
import { findCutOff } from '~/trading_app/core/common/cut_off';
import { KestorApiService } from '~/trading_app/core/network/api_services/kestor_api_service';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import {
  AllocatePortfolioResponseModel,
  BuildPickModel,
} from '~/trading_app/quenna_invest/modules/market/forecasts/data/models/kestor_models';
import { BasketOrders } from './basket_orders';
import { ForecastsBasketCubit } from './forecasts_basket_cubit';
import { ForecastsBasketHelpers } from './forecasts_basket_helpers';

vi.mock('~/core/src/common/data/network/services/websocket_service', () => import('~/core/testing/websocket_service'));

const picks = Object.entries({ A: 10, B: 9, C: 9 }).map(([symbol, price]) =>
  BuildPickModel.fromJson({ symbol, name: '', side: 'buy', classificationCode: '', strength: '', facts: { price } }),
);

let accounts: AccountModel[];
let orders: OrderModel[];
let allocating: HeldOperation<[JsonObject], AllocatePortfolioResponseModel>;
let ordering: HeldOperation<[OrderRequest], void>;
let cubit: ForecastsBasketCubit;
let commands: number;

const pass = (milliseconds = 0) => vi.advanceTimersByTimeAsync(milliseconds);

async function allocated(index: number, shares: Readonly<Record<string, number>>, price = 0): Promise<void> {
  const rows = Object.entries(shares).map(([symbol, count]) => ({ symbol, name: '', side: '', shares: count, price }));
  void allocating.end(index, AllocatePortfolioResponseModel.fromJson({ asOf: '', pricesAsOf: '', rows }));
  await pass();
}

/** The broker takes the latest order, and says how it ended. */
async function ordered(status = 'Completed', message = ''): Promise<void> {
  void ordering.end(-1, undefined);
  latestService().push({ command: { commandId: ++commands, accountId: 1, status, message } });
  await pass();
}

const sent = () => ordering.given.map(([{ symbol, shares, price }]) => `${symbol} ${shares} × ${price}`);
const quantities = () => Object.fromEntries(cubit.state.quantities);

beforeEach(async () => {
  await CoreL10n.load('en');
  vi.useFakeTimers();
  commands = 0;
  accounts = [
    new AccountModel({ accountId: 1, status: 'active', currency: 'USD', value: 500, cash: 100.125 }),
    new AccountModel({ accountId: 2, status: 'active', currency: 'USD', value: 0, cash: 50 }),
    new AccountModel({ accountId: 3, status: 'active', currency: 'USD' }),
    // Never offered: its drams would count as dollars.
    new AccountModel({ accountId: 4, status: 'active', currency: 'AMD', cash: 16_292 }),
  ];
  allocating = new HeldOperation();
  ordering = new HeldOperation();
  orders = [new OrderModel({ orderId: 1, symbol: 'X:A' })];
  locator.standIn(HomeRepository, {
    getAccounts: async () => accounts,
    getOrdersPaginated: async () => ({ items: orders }),
  });
  lastingStorage({ getHideZeroAccounts: async () => false });
  locator.standIn(KestorApiService, { allocatePortfolio: allocating.execute });
  locator.standIn(MainApiService, {
    getMarketSymbols: async ({ search }: { search: string }) => [new SymbolModel({ id: `X:${search}` })],
    getSymbolSnapshots: async () => [new SymbolSnapshotModel({ symbol: 'X:A', price: 10 })],
    createOrder: ordering.execute,
  });
  cubit = new ForecastsBasketCubit(picks);
  await pass();
});

afterEach(() => {
  cubit.close();
  SessionEnd.raise();
  vi.useRealTimers();
});

it('spreads the money of the account that was chosen last', async () => {
  expect(cubit.state.accounts.map(({ accountId }) => accountId)).toEqual([1, 2, 3]);
  expect(allocating.given[0]?.[0]).toMatchObject({ budget: 100.13, positions: [{ symbol: 'A', side: 'buy' }, {}, {}] });
  cubit.setAccount(accounts[1] as AccountModel);
  await allocated(1, { A: 2.9 });
  await allocated(0, { A: 7 });
  expect([quantities(), cubit.state.isAllocating]).toEqual([{ A: 2 }, false]);
  cubit.setAccount(accounts[0] as AccountModel);
  expect(cubit.state.canBuy).toBe(false);
  cubit.setAccount(accounts[2] as AccountModel);
  await allocated(2, { A: 7 });
  expect([quantities(), cubit.state.isAllocating]).toEqual([{ A: 1, B: 1, C: 1 }, false]);
});

it('lets the next start find a purchase that the phone has cut off, but none that has ended', async () => {
  await allocated(0, { A: 2, B: 1 });
  void cubit.submitPurchase();
  await pass();
  await ordered();
  SessionEnd.raise();
  expect(await findCutOff('basket')).not.toBeNull();

  cubit = new ForecastsBasketCubit(picks);
  await pass();
  await allocated(1, { A: 2 });
  void cubit.submitPurchase();
  await pass();
  await ordered();
  SessionEnd.raise();
  expect(await findCutOff('basket')).toBeNull();
});

it('shows what the shares cost now, not when the portfolio was made', async () => {
  await allocated(0, { A: 2, B: 1 }, 12);
  const prices = () => cubit.state.picks.map(({ facts }) => facts.price);
  expect(prices()).toEqual([12, 12, 9]);
  void cubit.submitPurchase();
  await pass();
  expect([prices(), sent()]).toEqual([[10, 12, 9], ['X:A 2 × 10']]);
});

it.each(['Bond', 'Note'])(
  'counts a "%s" as what it costs, and orders it at its price in percent',
  async (symbolType) => {
    const bond = SymbolSnapshotModel.fromJson({ symbol: 'X:A', price: 98.5, symbolType });
    vi.spyOn(sl(MainApiService), 'getSymbolSnapshots').mockResolvedValue([bond]);
    await allocated(0, { A: 1, B: 0 }, 985);
    void cubit.submitPurchase();
    await pass();
    expect([cubit.state.outcome, sent()]).toMatchObject([{ status: 'tooExpensive', amount: 985 }, []]);
    accounts = [new AccountModel({ accountId: 1, status: 'active', currency: 'USD', cash: 990 })];
    cubit.clearPurchaseFeedback();
    void cubit.submitPurchase();
    await pass();
    expect(sent()).toEqual(['X:A 1 × 98.5']);
  },
);

it('buys one share after the other, once, at the prices of the moment', async () => {
  await allocated(0, { A: 2, B: 0, C: 1 });
  void cubit.submitPurchase();
  void cubit.submitPurchase();
  await pass();
  expect([cubit.state.isSubmitting, sent()]).toEqual([true, ['X:A 2 × 10']]);
  await ordered();
  await ordered();
  expect(sent()).toEqual(['X:A 2 × 10', 'X:C 1 × 9']);
  expect(cubit.state).toMatchObject({
    isSubmitting: false,
    outcome: { status: 'done', shares: 3, amount: 29, account: { accountId: 1 } },
  });
});

it('does not go on with a purchase during which the phone has slept for long', async () => {
  await allocated(0, { A: 2, B: 0, C: 1 });
  void cubit.submitPurchase();
  await pass();
  vi.spyOn(performance, 'now').mockReturnValue(performance.now() + 60 * 60_000);
  vi.spyOn(sl(MainApiService), 'getSymbolSnapshots').mockResolvedValue([
    new SymbolSnapshotModel({ symbol: 'X:C', price: 11 }),
  ]);
  await ordered();
  expect(sent()).toEqual(['X:A 2 × 10']);
  expect([cubit.state.outcome, quantities()]).toEqual([
    { status: 'failed', message: 'Total to buy: $11.00' },
    { A: 0, B: 0, C: 1 },
  ]);
});

it('buys nothing for more than the client has read, and shows what it costs now', async () => {
  await allocated(0, { A: 2, B: 1 }, 9.5);
  void cubit.submitPurchase();
  await pass();
  expect([cubit.state.outcome, sent()]).toEqual([{ status: 'failed', message: 'Total to buy: $29.50' }, []]);
  cubit.clearPurchaseFeedback();
  void cubit.submitPurchase();
  await pass();
  expect([cubit.state.outcome, sent()]).toEqual([null, ['X:A 2 × 10']]);
  // The total leaves out a share whose price nobody tells.
  const unpriced = new BasketOrders().buy(accounts[0] as AccountModel, { symbol: 'X:D', price: 0, shares: 1 });
  await expect(unpriced).rejects.toThrow(CoreL10n.current.unknownError);
});

it('buys for exactly the money that the client has, but not for more', async () => {
  const quote = new SymbolSnapshotModel({ symbol: 'X:A', price: 39.74 });
  vi.spyOn(sl(MainApiService), 'getSymbolSnapshots').mockResolvedValue([quote]);
  await allocated(0, { A: 10 }, 39.74);
  const buyWith = async (cash: number) => {
    accounts = [new AccountModel({ accountId: 1, status: 'active', currency: 'USD', cash })];
    cubit.clearPurchaseFeedback();
    void cubit.submitPurchase();
    await pass();
  };
  await buyWith(397.39);
  expect([cubit.state.outcome, sent()]).toMatchObject([{ status: 'tooExpensive', amount: 397.4 }, []]);
  // In floating point, 10 × 39.74 is a little more than 397.4, and this difference a little less.
  await buyWith(653.56 - 256.16);
  expect(sent()).toEqual(['X:A 10 × 39.74']);
});

it.each([
  ['refuses it', () => ordering.end(-1, refusal({ message: 'Market closed' })), 'Market closed'],
  ['cannot carry it out', () => ordered('Error', 'Too late'), 'Too late'],
  ['does not say why', () => ordered('Error', ' '), 'unknownError'],
])('stops at an order when the broker %s, and does not buy twice what it has', async (_case, end, text) => {
  await allocated(0, { A: 1, B: 2, C: 3 });
  void cubit.submitPurchase();
  await pass();
  await ordered();
  accounts = [new AccountModel({ accountId: 1, status: 'active', currency: 'USD', cash: 90 })];
  void end();
  await pass();
  expect(cubit.state.selectedAccount?.cash).toBe(90);
  const message = Reflect.get(CoreL10n.current, text) ?? text;
  expect([cubit.state.outcome, quantities()]).toEqual([
    { status: 'failed', message },
    { A: 0, B: 2, C: 3 },
  ]);
  expect(sent()).toHaveLength(2);
  cubit.clearPurchaseFeedback();
  void cubit.submitPurchase();
  await pass();
  expect(sent()[2]).toBe('X:B 2 × 9');
});

it.each([
  ['has', [new OrderModel({ orderId: 2, symbol: 'X:A' })], { A: 0, B: 2, C: 3 }],
  ['never got', [], { A: 1, B: 2, C: 3 }],
  ['refused', [new OrderModel({ orderId: 2, symbol: 'X:A', status: 'error' })], { A: 1, B: 2, C: 3 }],
  ['may have, since its list is out of reach,', null, { A: 0, B: 2, C: 3 }],
])('buys once what the broker %s when its answer is lost', async (_, made, left) => {
  await allocated(0, { A: 1, B: 2, C: 3 });
  void cubit.submitPurchase();
  await pass();
  const lost = refusal(null, 504);
  if (made === null) vi.spyOn(sl(HomeRepository), 'getOrdersPaginated').mockRejectedValue(lost);
  else orders = [...made, ...orders];
  void ordering.end(-1, lost);
  await pass(25_000);
  expect([cubit.state.outcome, quantities(), sent().length]).toEqual([{ status: 'unanswered' }, left, 1]);
});

it('finds a refusal in the list of orders when the stream tells nothing, also in a stale list', async () => {
  const refused = (orderId: number, message: string, accountId = 1) =>
    new OrderModel({ orderId, accountId, symbol: 'X:A', status: 'error', message });
  const before = orders;
  await allocated(0, { A: 1, B: 2, C: 3 });
  void cubit.submitPurchase();
  await pass();
  orders = [refused(2, 'Another account', 2), ...before];
  void ordering.end(-1, undefined);
  await pass(7000);
  expect(cubit.state.outcome).toBeNull();
  orders = [refused(3, 'Suspended'), ...orders];
  await pass(2000);
  const left = { A: 1, B: 2, C: 3 };
  expect([cubit.state.outcome, quantities()]).toEqual([{ status: 'failed', message: 'Suspended' }, left]);

  // The retry begins with a list that lacks the refused order, and goes through.
  const withRefused = orders;
  orders = before;
  cubit.clearPurchaseFeedback();
  void cubit.submitPurchase();
  await pass();
  orders = withRefused;
  void ordering.end(-1, undefined);
  await pass(7000);
  orders = [new OrderModel({ orderId: 4, accountId: 1, symbol: 'X:A', status: 'filled' }), ...orders];
  await pass(2000);
  expect(sent()).toEqual(['X:A 1 × 10', 'X:A 1 × 10', 'X:B 2 × 9']);
});

it('does not tell a cancelled order as bought when the stream tells nothing', async () => {
  await allocated(0, { A: 1, B: 2, C: 3 });
  void cubit.submitPurchase();
  await pass();
  orders = [new OrderModel({ orderId: 2, symbol: 'X:A', status: 'canceled' }), ...orders];
  void ordering.end(-1, undefined);
  await pass(7000);
  expect([cubit.state.outcome, sent().length]).toEqual([{ status: 'unanswered' }, 1]);
});

it('does not count an order as placed when a refusal may belong to it or to an earlier order', async () => {
  await allocated(0, { A: 1, B: 2, C: 3 });
  void cubit.submitPurchase();
  await pass();
  orders = [new OrderModel({ orderId: 2, symbol: 'X:A' }), ...orders];
  void ordering.end(-1, undefined);
  await pass(5000);
  await ordered('Error', 'Suspended');
  await pass(25_000);
  expect([cubit.state.outcome, quantities(), sent().length]).toEqual([
    { status: 'unanswered' },
    { A: 0, B: 2, C: 3 },
    2,
  ]);
});

it('matches a ticker by the code on the market first, then by the symbol, then by the end of the id', () => {
  const [bySymbol, byCode, byEnd] = [{ symbol: 'AAPL' }, { marketCode: 'aapl' }, { id: 'X:AAPL' }].map(
    (given) => new SymbolModel(given),
  ) as [SymbolModel, SymbolModel, SymbolModel];
  const { matchSymbol } = ForecastsBasketHelpers;
  expect(matchSymbol([byEnd, bySymbol, byCode], ' aapl ')).toBe(byCode);
  expect(matchSymbol([byEnd, bySymbol], 'AAPL')).toBe(bySymbol);
  expect([matchSymbol([byEnd], 'AAPL'), matchSymbol([byEnd], 'PL'), matchSymbol([byEnd], ' ')]).toEqual([
    byEnd,
    null,
    null,
  ]);
});

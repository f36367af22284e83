import { NEVER } from 'rxjs';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import type { OrderRequest } from '~/core/src/common/data/models/order/order_request';
import { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { latestService } from '~/core/testing/websocket_service';
import { locator } from '~/platform/locator';
import { HeldOperation } from '~/platform/testing/held_operation';
import { refusal } from '~/platform/testing/wire';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import { LiveQuotes } from '~/trading_app/modules/market/common/live_quotes';
import { SymbolProcessBloc } from './symbol_process_bloc';

vi.mock('~/core/src/common/data/network/services/websocket_service', () => import('~/core/testing/websocket_service'));

const symbol = new SymbolModel({ id: 'XNAS:QVTA', marketName: 'GTN', tick: 0.01, minPrice: 80, maxPrice: 120 });
const accounts = [1, 2, 3].map(
  (accountId) => new AccountModel({ accountId, status: 'active', marketName: accountId === 1 ? 'OTC' : 'GTN' }),
);

let ordering: HeldOperation<[OrderRequest], void>;
let bloc: SymbolProcessBloc;

const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);

function compose({ accountId = 3, price = 100 as number | null } = {}): void {
  bloc?.close();
  const snapshot = new SymbolSnapshotModel({ price, currency: 'USD' });
  bloc = new SymbolProcessBloc({ accounts, symbol, snapshot, type: 'buy', accountId });
}

beforeEach(async () => {
  await CoreL10n.load('en');
  vi.useFakeTimers();
  ordering = new HeldOperation();
  locator.standIn(LiveQuotes, { of: () => NEVER });
  locator.standIn(HomeRepository, { getAccounts: async () => accounts });
  locator.standIn(MainApiService, { createOrder: ordering.execute });
  compose();
  bloc.setAmountText('2');
});

afterEach(() => {
  SessionEnd.raise();
  bloc.close();
  vi.useRealTimers();
});

it('begins with an account that can trade the instrument, loaded if need be', async () => {
  expect(bloc.state.selectedAccount).toBe(accounts[2]);
  compose({ accountId: 1 });
  expect(bloc.state.selectedAccount).toBe(accounts[1]);
  const { snapshot } = bloc.state;
  bloc.close();
  bloc = new SymbolProcessBloc({ accounts: [], symbol, snapshot, type: 'sell', accountId: 3 });
  await pass(0);
  expect(bloc.state.selectedAccount).toBe(accounts[2]);
});

it.each([
  ['the market', '', 'market', 'market 100'],
  ['a limit without a price', '', 'limit', undefined],
  ['a limit', '99.02', 'limit', 'limit 99.02'],
  ['a limit between the steps', '99.015', 'limit', undefined],
  ['a limit out of range', '130', 'limit', undefined],
  ['the market with a limit from before', '99,5', 'market', 'market 99.5'],
  ['the market with a wrong one from before', '130', 'market', undefined],
] as const)('orders at %s', (_case, priceText, orderType, expected) => {
  bloc.setPriceText(priceText);
  bloc.onChanged(orderType);
  const { order } = bloc.state;
  expect(order ? `${order.type} ${order.price}` : undefined).toBe(expected);
});

it('orders nothing without a lot, nor where no price is known', () => {
  bloc.setAmountText('0');
  expect(bloc.state.order).toBeNull();
  compose({ price: null });
  bloc.setAmountText('1');
  expect(bloc.state.order).toBeNull();
});

it('sends an order once, again only after a refusal, and takes five seconds of silence for a yes', async () => {
  const errors: unknown[] = [];
  bloc.stream.subscribe(({ error }) => error && errors.push(error.code));
  const send = async () => {
    void bloc.send();
    void bloc.send();
    await pass(0);
  };
  await send();
  void ordering.end(0, refusal({ message: 'Take the test', code: 5002 }));
  await pass(0);
  expect([errors, bloc.state.isLoading, bloc.state.outcome]).toEqual([[5002], false, null]);
  await send();
  void ordering.end(1, undefined);
  await pass(4900);
  expect(bloc.state.isLoading).toBe(true);
  await pass(100);
  expect(bloc.state).toMatchObject({ isLoading: false, outcome: { status: 'silent' } });
  await send();
  expect(ordering.given).toHaveLength(2);
});

it('tells what the broker made of an order', async () => {
  void bloc.send();
  await pass(0);
  void ordering.end(0, undefined);
  latestService().push({ command: { accountId: 3, commandId: 9, status: 'Error', message: 'Too late' } });
  await pass(0);
  expect(bloc.state.outcome).toEqual({ status: 'refused', message: 'Too late' });
});

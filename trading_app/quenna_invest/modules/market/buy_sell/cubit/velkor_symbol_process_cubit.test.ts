import { NEVER } from 'rxjs';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { AgreementModel } from '~/core/src/common/data/models/agreement/agreement_model';
import { OrderEstimateModel } from '~/core/src/common/data/models/order/order_estimate_model';
import type { OrderRequest } from '~/core/src/common/data/models/order/order_request';
import { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { latestService } from '~/core/testing/websocket_service';
import { locator, sl } from '~/platform/locator';
import { HeldOperation } from '~/platform/testing/held_operation';
import { refusal } from '~/platform/testing/wire';
import { SETTLING, tellChange } from '~/trading_app/core/common/settled';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { LiveQuotes } from '~/trading_app/modules/market/common/live_quotes';
import { withNewMargin } from '~/trading_app/modules/strategy/domain/margin_trading';
import { VelkorSymbolProcessCubit } from './velkor_symbol_process_cubit';

vi.mock('~/core/src/common/data/network/services/websocket_service', () => import('~/core/testing/websocket_service'));
const phone = await vi.hoisted(async () => ({ lifecycleChanges: new (await import('rxjs')).Subject() }));
vi.mock('~/platform/lifecycle', () => phone);

const symbol = new SymbolModel({
  id: 'XNAS:QVTA',
  securityType: 'stock',
  marketName: 'GTN',
  tick: 0.01,
  minPrice: 80,
  maxPrice: 120,
});
const snapshot = new SymbolSnapshotModel({ price: 100, currency: 'USD', low: 95, high: 105 });
const accounts = [
  // The broker sent a status that this version does not know.
  AccountModel.fromJson({ accountId: 4, marketName: 'GTN', status: 'Under review' }),
  new AccountModel({ accountId: 2, status: 'active', marketName: 'GTN', agreementId: 7 }),
  new AccountModel({ accountId: 3, status: 'active', marketName: 'GTN', agreementId: 8 }),
  new AccountModel({ accountId: 1, status: 'active', marketName: 'OTC' }),
];
const agreed = (agreementId: number) => new AgreementModel({ agreementId, isMarginEnabled: true });
let agreements: readonly AgreementModel[];

let estimating: HeldOperation<[OrderRequest], OrderEstimateModel>;
let ordering: HeldOperation<[OrderRequest], void>;
let cubit: VelkorSymbolProcessCubit;

const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);

beforeEach(async () => {
  await CoreL10n.load('en');
  vi.useFakeTimers();
  estimating = new HeldOperation();
  ordering = new HeldOperation();
  agreements = [agreed(8)];
  locator.standIn(LiveQuotes, { of: () => NEVER });
  locator.standIn(HomeRepository, { getAccounts: async () => accounts });
  locator.standIn(BriefcaseBloc, { state: { accounts: [] } });
  locator.standIn(MainApiService, {
    getUserAgreements: async () => agreements,
    getSymbol: async () => symbol,
    getSnapshot: async () => snapshot,
    estimateOrder: estimating.execute,
    createOrder: ordering.execute,
  });
  cubit = new VelkorSymbolProcessCubit({ symbol, snapshot, type: 'buy', accountId: 1 });
  await pass(0);
});

afterEach(() => {
  cubit.close();
  vi.useRealTimers();
});

async function estimated(notMarginQuantityToBuy: number, quantityToBuy = notMarginQuantityToBuy): Promise<void> {
  void estimating.end(-1, new OrderEstimateModel({ notMarginQuantityToBuy, quantityToBuy }));
  await pass(0);
}

it('chooses an account that trades on the market, and limits the lots to what it can buy', async () => {
  expect(cubit.state.selectedAccount).toBe(accounts[1]);
  cubit.setAmountText('6');
  expect(cubit.state).toMatchObject({ canSubmit: true, totalText: '600 $', availableLotsText: 'You can buy —' });
  await pass(400);
  await estimated(5.9, 9);
  expect(cubit.state).toMatchObject({
    canSubmit: false,
    amountError: 'Amount exceeds the available 5 lots',
    totalText: '—',
  });
  cubit.setAccount(accounts[2] as AccountModel);
  await pass(400);
  await estimated(5, 6);
  expect(cubit.state).toMatchObject({ isMarginEnabled: true, availableLots: 5, canSubmit: true });
  cubit.refresh();
  await pass(0);
  expect(cubit.state.selectedAccount).toBe(accounts[2]);
  // The agreement does not have yet what the client has just signed.
  withNewMargin.add(7);
  cubit.setAccount(accounts[1] as AccountModel);
  expect(cubit.state.isMarginEnabled).toBe(true);
  // Another account, chosen while the agreements load, gains nothing by that.
  void cubit.refreshAgreements();
  cubit.setAccount(accounts[0] as AccountModel);
  await pass(0);
  expect(cubit.state.isMarginEnabled).toBe(false);
  withNewMargin.clear();
  cubit.setAmountText('0');
  expect(cubit.state.amountError).toBe('Enter the number of lots');
});

it('sells from the account that the client came from, also where a reload overtakes the first load', async () => {
  cubit.close();
  cubit = new VelkorSymbolProcessCubit({ symbol, snapshot, type: 'sell', accountId: 3 });
  cubit.refresh();
  await pass(0);
  expect(cubit.state.selectedAccount).toBe(accounts[2]);
});

it('keeps the chosen account on the page, whatever a reload lists', async () => {
  cubit.setAccount(accounts[2] as AccountModel);
  const getAccounts = vi.spyOn(sl(HomeRepository), 'getAccounts');
  const fail = () => Promise.reject(new Error('offline'));
  for (const answer of [async () => accounts.slice(0, 2), async () => [], fail, async () => accounts]) {
    getAccounts.mockImplementation(answer);
    cubit.refresh();
    await pass(0);
    expect(cubit.state).toMatchObject({ selectedAccount: { accountId: 3 }, hasFailed: false });
    expect(cubit.state.eligibleAccounts).toContain(accounts[2]);
  }
});

it('remembers that the client has signed for margin trading, however late the broker learns of it', async () => {
  withNewMargin.add(7);
  void cubit.refreshAgreements();
  expect(cubit.state.isMarginEnabled).toBe(true);
  tellChange();
  await pass(SETTLING);
  cubit.setAccount(accounts[0] as AccountModel);
  cubit.setAccount(accounts[1] as AccountModel);
  cubit.refresh();
  await pass(0);
  expect(cubit.state.isMarginEnabled).toBe(true);
  SessionEnd.raise();
  expect(withNewMargin.size).toBe(0);
});

it.each([
  ['a share', {}, '200 $', '100 $'],
  ['a bond', { securitytype: 'Bond' }, '—', '100 %'],
  ['a kind that nobody here knows', { securitytype: 'Note' }, '—', '100'],
  ['a kind that the broker leaves out', { securitytype: null }, '200 $', '100 $'],
  ['a bond by its quote alone', { securitytype: null, symbolType: 'Bond' }, '—', '100 %'],
  ['a lot of ten', { lotSize: 10 }, '—', '100 $'],
])('sums up %s as the broker values it', async (_, about, meanwhile, limit) => {
  locator.standIn(MainApiService, {
    ...sl<object>(MainApiService),
    getSymbol: async () => SymbolModel.fromJson({ ...symbol.toJson(), ...about }),
    getSnapshot: async () => SymbolSnapshotModel.fromJson({ ...snapshot.toJson(), ...about }),
  });
  cubit.close();
  cubit = new VelkorSymbolProcessCubit({ symbol, snapshot, type: 'buy', accountId: 2 });
  await pass(0);
  const evaluated = async (orderEvaluation: unknown) => {
    void estimating.end(-1, new OrderEstimateModel({ quantityToBuy: 9, notMarginQuantityToBuy: 9, orderEvaluation }));
    await pass(0);
    return cubit.state.totalText;
  };
  cubit.setAmountText('1');
  await pass(400);
  cubit.setAmountText('2');
  // The answer is for one lot, and two are entered by now.
  expect(await evaluated(991.49)).toBe(meanwhile);
  await pass(400);
  expect(estimating.given.at(-1)?.[0].shares).toBe(2);
  const isPriced = meanwhile !== '—';
  expect(cubit.state.totalStatus).toBe(isPriced ? 'known' : 'awaited');
  void estimating.end(-1, new Error('offline'));
  await pass(0);
  expect(cubit.state.totalStatus).toBe(isPriced ? 'known' : 'unknown');
  await pass(5000);
  expect(await evaluated(1982.98)).toBe('1\u00a0982,98 $');
  cubit.setAmountText('3');
  expect(cubit.state.totalText).toBe(isPriced ? '300 $' : '—');
  cubit.setAmountText('2');
  for (const nothing of ['n/a', 0]) {
    await pass(5000);
    expect(await evaluated(nothing)).toBe(meanwhile);
  }
  cubit.setOrderType('limit');
  expect(cubit.state.priceText).toBe(limit);
  cubit.setOrderType('market');
  expect(cubit.state.totalStatus).toBe(isPriced ? 'known' : 'awaited');
});

it('shows no value in the currency of the account as one in that of the instrument', async () => {
  cubit.setAccount(new AccountModel({ accountId: 2, marketName: 'GTN', currency: 'AMD' }));
  cubit.setAmountText('2');
  await pass(400);
  void estimating.end(-1, new OrderEstimateModel({ notMarginQuantityToBuy: 9, orderEvaluation: 78_000 }));
  await pass(0);
  expect(cubit.state.totalText).toBe('200 $');
});

it('loads the current price, since the one that it is opened with may be old', async () => {
  cubit = new VelkorSymbolProcessCubit({
    symbol,
    snapshot: snapshot.copyWith({ price: 70 }),
    type: 'buy',
    accountId: 1,
  });
  await pass(0);
  cubit.setOrderType('limit');
  expect(cubit.state.priceText).toBe('100 $');
});

it('estimates once the client has stopped typing, every 5 seconds, and not in the background', async () => {
  expect(estimating.given).toHaveLength(1);
  cubit.setOrderType('limit');
  expect(cubit.state.priceText).toBe('100 $');
  await pass(300);
  cubit.setPriceText('99 $');
  cubit.setOrderType('limit');
  expect(cubit.state.confirmPriceText).toBe('99 $');
  await estimated(5);
  expect(cubit.state.availableLots).toBeNull();
  await pass(400);
  expect(estimating.given.slice(1).map(([{ type, price }]) => `${type} ${price}`)).toEqual(['limit 99']);

  // An answer for a price that is no longer there.
  cubit.setPriceText('');
  await estimated(7);
  expect(cubit.state).toMatchObject({ availableLots: null, isEstimatingLots: false });
  await pass(10_000);
  expect(estimating.given).toHaveLength(2);

  cubit.setOrderType('market');
  phone.lifecycleChanges.next('paused');
  await pass(10_000);
  expect(estimating.given).toHaveLength(2);
  phone.lifecycleChanges.next('resumed');
  // It waits for a slow answer.
  await pass(7000);
  expect(estimating.given).toHaveLength(3);
  await estimated(5);
  expect(cubit.state.availableLots).toBe(5);
  await pass(5000);
  expect(estimating.given).toHaveLength(4);
  await estimated(5);
  cubit.close();
  await pass(10_000);
  expect(estimating.given).toHaveLength(4);
});

it.each([
  ['100,02', '', ''],
  ['100.015', 'The value must be a multiple of the price step 0.01', ''],
  ['130', 'The price in the order must be within the range 80 $ - 120 $.', 'Valid price range: 95 $ – 105 $'],
  ['110', '', 'Valid price range: 95 $ – 105 $'],
  ['1.2.3', 'Enter the price', ''],
  ['', '', ''],
])('checks a limit of "%s"', (text, error, hint) => {
  cubit.setAmountText('1');
  cubit.setOrderType('limit');
  cubit.setPriceText(text);
  expect(cubit.state).toMatchObject({ priceError: error, priceRangeHintText: hint });
  expect(cubit.state.canSubmit).toBe(text !== '' && error === '');
});

it('sends one order however often it is asked, and tells how it ended until that was read', async () => {
  const submit = async () => {
    void cubit.submit({ mayBorrow: false });
    await pass(0);
  };
  const hear = (command: object) => latestService().push({ command: { accountId: 2, ...command } });
  cubit.setAmountText('2');
  await submit();
  await submit();
  expect(ordering.given.map(([order]) => order.toJson())).toEqual([
    { AccountId: 2, Type: 'Market', Buy: true, Price: 100, Shares: 2, Symbol: 'XNAS:QVTA' },
  ]);
  expect(cubit.state.submissionStatus).toBe('loading');
  hear({ commandId: 9, status: 'Completed' });
  void ordering.end(0, undefined);
  await pass(0);
  await submit();
  expect([cubit.state.submissionStatus, ordering.given.length]).toEqual(['success', 1]);

  const message = 'The market is closed';
  for (const answer of [refusal({ message }), undefined]) {
    cubit.clearSubmissionState();
    await submit();
    void ordering.end(-1, answer);
    if (answer === undefined) hear({ commandId: 10, status: 'Error', message });
    await pass(0);
    expect(cubit.state).toMatchObject({ submissionStatus: 'error', errorMessage: message });
  }

  cubit.clearSubmissionState();
  await submit();
  void ordering.end(-1, undefined);
  await pass(10_000);
  expect(cubit.state.submissionStatus).toBe('timeout');
});

it.each([
  [5, 0, 1],
  [0, 0, 0],
  // The phone has slept: the client has to confirm the price of now.
  [5, 60, 0],
])('with margin trading, estimates an order again: %i lots are left %i minutes later', async (left, minutes, sent) => {
  cubit.setAccount(accounts[2] as AccountModel);
  cubit.setAmountText('5');
  await pass(400);
  await estimated(5, 9);
  void cubit.submit({ mayBorrow: false });
  vi.spyOn(performance, 'now').mockReturnValue(performance.now() + minutes * 60_000);
  await estimated(left, 9);
  expect([cubit.state.isMarginEnabled, ordering.given.length]).toEqual([true, sent]);
  expect(cubit.state.submissionStatus).toBe(sent === 1 ? 'loading' : 'initial');
});

it('sends no order for a client who signs out while it is estimated again', async () => {
  cubit.setAccount(accounts[2] as AccountModel);
  cubit.setAmountText('5');
  await pass(400);
  await estimated(5, 9);
  void cubit.submit({ mayBorrow: false });
  SessionEnd.raise();
  await estimated(5, 9);
  expect(ordering.given).toEqual([]);
});

it.each([
  ['refuses to make one', () => void estimating.end(-1, refusal({ message: 'Out of order' }, 500))],
  ['does not answer', () => pass(5000)],
])('sends an order without a new estimate when the broker %s, but borrows nothing unasked', async (_, fail) => {
  const { velkorMarketMayBorrow } = CoreL10n.current;
  cubit.setAccount(accounts[2] as AccountModel);
  cubit.setAmountText('5');
  await pass(400);
  void cubit.submit({ mayBorrow: false });
  await pass(0);
  await fail();
  await pass(0);
  // Nobody knows what the account has: the client reads that, and orders again.
  expect(cubit.state).toMatchObject({ borrowing: velkorMarketMayBorrow, submissionStatus: 'initial' });
  expect(ordering.given).toHaveLength(0);

  void estimating.end(1, new Error('offline'));
  await pass(5000);
  await estimated(5, 9);
  expect(cubit.state.borrowing).toBe('');
  void cubit.submit({ mayBorrow: false });
  await pass(0);
  await fail();
  await pass(0);
  expect(ordering.given).toHaveLength(1);
});

import { Subject } from 'rxjs';
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { AgreementModel } from '~/core/src/common/data/models/agreement/agreement_model';
import type { OrderBookModel } from '~/core/src/common/data/models/order_book/order_book_model';
import { SymbolGraphModel } from '~/core/src/common/data/models/price_history/symbol_graph_model';
import type { SymbolGraphRequest } from '~/core/src/common/data/models/price_history/symbol_graph_request';
import { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { KestorResearchModel } from '~/core/src/common/data/models/research/kestor_research_model';
import { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { locator } from '~/platform/locator';
import { HeldOperation } from '~/platform/testing/held_operation';
import { KestorApiService } from '~/trading_app/core/network/api_services/kestor_api_service';
import { LiveQuotes } from '~/trading_app/modules/market/common/live_quotes';
import { withNewMargin } from '~/trading_app/modules/strategy/domain/margin_trading';
import { FavoritesCubit } from '~/trading_app/quenna_invest/modules/market/common/favorites_cubit';
import { VelkorAssetDetailsCubit } from './velkor_asset_details_cubit';

let symbol: HeldOperation<[string], SymbolModel>;
let snapshot: HeldOperation<[string], SymbolSnapshotModel>;
let history: HeldOperation<[string, SymbolGraphRequest], SymbolGraphModel | null>;
let orderBook: HeldOperation<[string], OrderBookModel | null>;
let agreements: HeldOperation<[], readonly AgreementModel[]>;
let research: HeldOperation<[string, string], KestorResearchModel | null>;
let quotes: Subject<SymbolSnapshotModel>;

const never = () => new Promise(() => {});
const open = (account: AccountModel | null = null) => new VelkorAssetDetailsCubit({ symbolId: 'XNAS:QVTA', account });

beforeEach(async () => {
  await CoreL10n.load('en');
  [symbol, snapshot, history, orderBook, agreements, research] = [
    new HeldOperation(),
    new HeldOperation(),
    new HeldOperation(),
    new HeldOperation(),
    new HeldOperation(),
    new HeldOperation(),
  ];
  quotes = new Subject();
  locator.standIn(MainApiService, {
    getSymbol: symbol.execute,
    getSnapshot: snapshot.execute,
    getHistData: history.execute,
    getOrderBook: orderBook.execute,
    getUserAgreements: agreements.execute,
  });
  locator.standIn(KestorApiService, { getResearch: research.execute });
  locator.standIn(FavoritesCubit, { load: never });
  locator.standIn(LiveQuotes, { of: () => quotes });
});

it('loads an order book anew when it comes into sight, unless that has just been done', async () => {
  vi.useFakeTimers({ toFake: ['performance'] });
  onTestFinished(() => void vi.useRealTimers());
  const cubit = open();
  await orderBook.end(0, null);
  cubit.showOrderBook();
  expect(orderBook.given).toHaveLength(1);
  vi.advanceTimersByTime(40_000);
  cubit.showOrderBook();
  cubit.showOrderBook();
  expect(orderBook.given).toHaveLength(2);
});

it('asks for research under the name that the provider knows, and keeps the newest answer', async () => {
  const cubit = open();
  await symbol.end(0, new SymbolModel({ id: 'XNAS:QVTA', marketCode: 'QVTA' }));
  expect(research.given.map(([key]) => key)).toEqual(['XNAS:QVTA', 'QVTA']);
  await research.end(0, null);
  expect(cubit.state.isResearchResolved).toBe(false);
  const found = new KestorResearchModel({ isin: 'US1' });
  await research.end(1, found);
  expect(cubit.state).toMatchObject({ isResearchResolved: true, research: found });
});

it('loads anew what has failed, and no research that is there', async () => {
  const cubit = open();
  await research.end(0, new Error('offline'));
  await symbol.end(0, new Error('offline'));
  expect(cubit.state.message).not.toBe('');
  for (const index of [1, 2]) {
    cubit.refresh();
    expect(cubit.state.message).toBe('');
    await symbol.end(index, new SymbolModel({ id: 'XNAS:QVTA' }));
    if (index === 1) await research.end(1, new KestorResearchModel({ isin: 'US1' }));
  }
  expect(research.given).toHaveLength(2);
});

it('asks for research again where a request was cut off by sleep', async () => {
  const cubit = open();
  cubit.refresh();
  await symbol.end(1, new SymbolModel({ id: 'XNAS:QVTA' }));
  await research.end(0, new Error('offline'));
  expect([research.given.length, cubit.state.isResearchResolved]).toEqual([2, false]);
});

it('shows the former chart until that of the chosen period has loaded', async () => {
  const cubit = open();
  const [week, month] = [1, 2].map((price) => new SymbolGraphModel({ close: [price] }));
  await history.end(0, week as SymbolGraphModel);
  cubit.changeTimeframe('day');
  cubit.changeTimeframe('month');
  cubit.changeTimeframe('month');
  expect(history.given.map(([, { timeframe, raw }]) => `${timeframe} ${raw}`)).toEqual(['d null', 'm1 true', 'd null']);
  await history.end(2, month as SymbolGraphModel);
  await history.end(1, new SymbolGraphModel({ close: [3] }));
  expect(cubit.state).toMatchObject({ graph: month, isGraphLoading: false });
  cubit.changeTimeframe('all');
  await history.end(3, null);
  expect(cubit.state.graph).toBe(month);
});

it('can trade from the first quote on, and keeps its price when an older answer comes late', async () => {
  const cubit = open();
  expect(cubit.state.canTrade).toBe(false);
  quotes.next(new SymbolSnapshotModel({ price: 5, currency: 'USD' }));
  quotes.next(new SymbolSnapshotModel({ price: 6 }));
  expect(cubit.state).toMatchObject({ canTrade: true, priceText: '6 $' });
  await snapshot.end(0, new SymbolSnapshotModel({ price: 4, high: 7, currency: 'USD' }));
  expect(cubit.state.snapshot).toMatchObject({ price: 6, high: 7 });
  cubit.close();
  expect(quotes.observed).toBe(false);
});

const agreed = (agreementId: number, agreement: string, isMarginEnabled: boolean | null) =>
  new AgreementModel({ agreementId, agreement, isMarginEnabled });

it.each([
  ['its own agreement', { agreementId: 7 }, [agreed(7, 'A', false), agreed(8, 'B', true)], false],
  ['an agreement of its number', { agreement: 'B' }, [agreed(7, 'A', false), agreed(8, 'B', true)], true],
  ['all when none is its own', { agreementId: 9 }, [agreed(7, 'A', null), agreed(8, 'B', true)], true],
  ['none', { agreementId: 7 }, [], false],
])('decides on margin trading by %s', async (_case, account, given, isEnabled) => {
  const cubit = open(new AccountModel(account));
  const known = () => [cubit.state.isMarginKnown, cubit.state.hasMarginEnabled];
  expect(known()).toEqual([false, false]);
  await agreements.end(0, given);
  expect(known()).toEqual([true, isEnabled]);
});

it('counts margin trading as connected once the client has signed, however late the broker learns of it', async () => {
  const cubit = open(new AccountModel({ accountId: 3, agreementId: 7 }));
  withNewMargin.add(7);
  for (const answer of [new Error('offline'), [agreed(7, 'A', false)]]) {
    void cubit.refreshAgreements();
    await agreements.end(-1, answer);
    expect(cubit.state.hasMarginEnabled).toBe(true);
  }
  withNewMargin.clear();
});

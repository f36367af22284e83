import { Subject } from 'rxjs';
import { beforeEach, expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { SymbolGraphModel } from '~/core/src/common/data/models/price_history/symbol_graph_model';
import type { SymbolGraphRequest } from '~/core/src/common/data/models/price_history/symbol_graph_request';
import { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { UserModel } from '~/core/src/common/data/models/user/user_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { locator } from '~/platform/locator';
import { HeldOperation } from '~/platform/testing/held_operation';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { LiveQuotes } from '~/trading_app/modules/market/common/live_quotes';
import { StrategyRepository } from '~/trading_app/modules/strategy/data/repository/strategy_repository';
import { SymbolCubit } from './symbol_cubit';
import { SymbolState } from './symbol_state';

let charting: HeldOperation<[id: string, SymbolGraphRequest], SymbolGraphModel | null>;
let loading: HeldOperation<[id: string], SymbolSnapshotModel>;
let identifying: HeldOperation<[id: string], SymbolModel>;
let quotes: Subject<SymbolSnapshotModel>;
let cubit: SymbolCubit;

beforeEach(async () => {
  await CoreL10n.load('en');
  charting = new HeldOperation();
  loading = new HeldOperation();
  identifying = new HeldOperation();
  quotes = new Subject();
  locator.standIn(LiveQuotes, { of: () => quotes });
  locator.standIn(SecureStorage, { getUserId: async () => null });
  locator.standIn(StrategyRepository, {});
  const never = () => new Promise(() => {});
  locator.standIn(MainApiService, {
    getSymbol: identifying.execute,
    getSnapshot: loading.execute,
    getNews: never,
    getHistData: charting.execute,
  });
  cubit = new SymbolCubit(new SymbolModel({ id: 'A' }), new SymbolSnapshotModel({ price: 5, currency: 'USD' }));
});

it('keeps each chart for its own period, and asks again where there was none', async () => {
  const chart = new SymbolGraphModel({ close: [1, 2] });
  cubit.changeGraph('year');
  await charting.end(0, chart);
  expect([cubit.state.graph.close, cubit.state.isGraphLoading]).toEqual([null, true]);
  await charting.end(1, null);
  expect(cubit.state.isGraphLoading).toBe(false);
  cubit.changeGraph('month');
  expect(cubit.state.graph).toEqual(chart);
  cubit.changeGraph('year');
  expect(charting.given.map(([, { timeframe, count }]) => `${timeframe} ${count}`)).toEqual(['d 10', 'd 10', 'd 10']);
});

it('keeps the streamed price when an older request is answered late', async () => {
  quotes.next(new SymbolSnapshotModel({ price: 6, currency: 'RUB' }));
  expect(cubit.state.snapshot).toMatchObject({ price: 6, currency: 'USD' });
  await loading.end(0, new SymbolSnapshotModel({ price: 5, volume: 9 }));
  expect(cubit.state.snapshot).toMatchObject({ price: 6, volume: 9 });
});

it('loads until it is known who may trade the instrument', async () => {
  await loading.end(0, new SymbolSnapshotModel({ price: 5 }));
  expect(cubit.state.isLoading).toBe(true);
  await identifying.end(0, new SymbolModel({ id: 'A', requiredTest: [3] }));
  expect(cubit.state).toMatchObject({ isLoading: false, isKnown: true, testRequired: true });
});

it.each([
  [null, { isQualified: false }, [false, false]],
  [[0], { isQualified: false }, [true, true]],
  [[0], {}, [false, true]],
  [[0], { isQualified: true, passedTests: [0] }, [false, false]],
  [[3, 7], { isQualified: false, passedTests: [3] }, [false, true]],
])('with the tests %s asks a client with %o for qualification or tests', (requiredTest, user, expected) => {
  const symbol = new SymbolModel({ requiredTest });
  const { needQualification, testRequired } = new SymbolState({ symbol, user: new UserModel(user) });
  expect([needQualification, testRequired]).toEqual(expected);
});

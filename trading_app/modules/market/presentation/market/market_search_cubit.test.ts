import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { locator } from '~/platform/locator';
import { HeldOperation } from '~/platform/testing/held_operation';
import { MarketSearchCubit } from './market_search_cubit';

const finding = new HeldOperation<[{ search?: string }], readonly SymbolModel[]>();
const quoting = new HeldOperation<[ids: string], readonly SymbolSnapshotModel[]>();
const listing = new HeldOperation<[object], readonly SymbolSnapshotModel[]>();

const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);

beforeEach(async () => {
  await CoreL10n.load('en');
  vi.useFakeTimers();
  locator.standIn(MainApiService, {
    getMarketSymbols: finding.execute,
    getSnapshotsByIds: quoting.execute,
    getSymbolSnapshots: listing.execute,
  });
});

afterEach(() => void vi.useRealTimers());

it('shows the result of the latest search, even if an older one is answered later', async () => {
  const cubit = new MarketSearchCubit({ market: 'GTN' });
  const search = async (text: string) => {
    cubit.onSearch(text);
    await pass(500);
  };
  await search('q');
  await search('qu');
  void finding.end(1, [new SymbolModel({ id: 'A' }), new SymbolModel({ id: 'B' })]);
  void finding.end(0, []);
  void listing.end(0, []);
  await pass(0);
  expect([cubit.state.symbols.length, quoting.given]).toEqual([2, [['A,B']]]);

  cubit.onSearch('quv');
  cubit.onSearch(' ');
  void listing.end(1, [new SymbolSnapshotModel({ symbol: 'M' })]);
  void quoting.end(0, [new SymbolSnapshotModel({ symbol: 'A' })]);
  await pass(500);
  expect(finding.given.map(([{ search }]) => search)).toEqual(['q', 'qu']);
  expect([cubit.state.symbols, cubit.state.snapshots.map(({ symbol }) => symbol)]).toEqual([[], ['M']]);
  cubit.close();
});

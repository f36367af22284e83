import { beforeEach, expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { WatchlistModel } from '~/core/src/common/data/models/watchlist/watchlist_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { locator, sl } from '~/platform/locator';
import { HeldOperation } from '~/platform/testing/held_operation';
import { settle } from '~/platform/testing/settle';
import { FavoritesCubit } from '~/trading_app/quenna_invest/modules/market/common/favorites_cubit';
import { VelkorFavoritesCubit } from './velkor_favorites_cubit';

let updating: HeldOperation<[id: unknown, content: object], void>;
let cubit: VelkorFavoritesCubit;
const shown = () => cubit.state.snapshots.map(({ symbol }) => symbol).join('');

beforeEach(async () => {
  await CoreL10n.load('en');
  updating = new HeldOperation();
  let favorites = new WatchlistModel({ watchlistId: 1, name: 'favorites', symbols: ['A', 'B', 'C'] });
  locator.standIn(MainApiService, {
    getWatchlists: async () => [favorites],
    getWatchlistById: async () => favorites,
    updateWatchlist: async (...given: [id: unknown, content: { symbols: readonly string[] }]) => {
      await updating.execute(...given);
      favorites = favorites.copyWith(given[1]);
    },
    getSymbolSnapshots: async ({ symbols }: { symbols: string }) =>
      symbols.split(',').map((symbol) => new SymbolSnapshotModel({ symbol })),
  });
  locator.singleton(FavoritesCubit, new FavoritesCubit());
  cubit = new VelkorFavoritesCubit();
  await settle();
});

it('keeps a swiped row until it has left, or for good when the broker refuses', async () => {
  const removals = [cubit.removeSingle('A'), cubit.removeSingle('B')];
  await settle();
  await updating.end(0, undefined);
  expect([await removals[0], shown()]).toEqual([true, 'ABC']);
  cubit.removeLocal('A');
  const told: string[] = [];
  cubit.stream.subscribe(({ errorText }) => errorText && told.push(errorText));
  await updating.end(1, new Error('refused'));
  expect([await removals[1], shown(), told.length]).toEqual([false, 'BC', 1]);
});

it('follows the stars of other screens', async () => {
  void sl(FavoritesCubit).remove('B');
  void sl(FavoritesCubit).add('D');
  await settle();
  await updating.end(0, undefined);
  expect(shown()).toBe('AC');
  await updating.end(1, undefined);
  expect(shown()).toBe('ACD');
});

it('shows a star that the broker confirms while the list opens', async () => {
  const quotes = new HeldOperation<[{ symbols: string }], SymbolSnapshotModel[]>();
  const changed = new WatchlistModel({ watchlistId: 1, symbols: ['A', 'B', 'C', 'D'] });
  Object.assign(sl(MainApiService), { getSymbolSnapshots: quotes.execute, getWatchlistById: async () => changed });
  void sl(FavoritesCubit).add('D');
  cubit = new VelkorFavoritesCubit();
  await settle();
  await updating.end(0, undefined);
  for (const [call, [{ symbols }]] of quotes.given.entries()) {
    const snapshots = symbols.split(',').map((symbol) => new SymbolSnapshotModel({ symbol }));
    await quotes.end(call, snapshots);
  }
  expect(shown()).toBe('ABCD');
});

it('removes all that is ticked with one request, and keeps it ticked when that fails', async () => {
  cubit.toggleEditMode();
  for (const symbol of ['A', 'B', 'C', 'B']) cubit.toggleSelected(symbol);
  void cubit.removeSelected();
  void cubit.removeSelected();
  await settle();
  await updating.end(0, new Error('refused'));
  expect([shown(), cubit.state.isEditMode, cubit.state.selectedSymbolIds.size]).toEqual(['ABC', true, 2]);
  void cubit.removeSelected();
  await settle();
  await updating.end(1, undefined);
  expect([shown(), cubit.state.isEditMode, updating.given.length]).toEqual(['B', false, 2]);
});

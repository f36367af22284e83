import { beforeEach, expect, it, vi } from 'vitest';
import { WatchlistModel } from '~/core/src/common/data/models/watchlist/watchlist_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { SessionEnd, StaleAnswer } from '~/core/src/common/data/storage/session_end';
import { locator } from '~/platform/locator';
import { HeldOperation } from '~/platform/testing/held_operation';
import { settle } from '~/platform/testing/settle';
import { FavoritesCubit } from './favorites_cubit';

let lists: readonly WatchlistModel[];
let updating: HeldOperation<[id: unknown, content: { symbols: readonly string[] }], void>;
let favorites: FavoritesCubit;

beforeEach(() => {
  lists = [
    new WatchlistModel({ watchlistId: 1, name: 'Favorites', symbols: ['X'] }),
    new WatchlistModel({ watchlistId: 2, name: 'favorites', symbols: ['A', 'B', 'C'] }),
  ];
  updating = new HeldOperation();
  locator.standIn(MainApiService, {
    getWatchlists: async () => lists,
    getWatchlistById,
    createWatchlist: async (content: object) => {
      const created = new WatchlistModel({ watchlistId: 3, ...content });
      lists = [...lists, created];
      return created;
    },
    updateWatchlist: async (id: unknown, content: { symbols: readonly string[] }) => {
      await updating.execute(id, content);
      lists = lists.map((list) => (list.watchlistId === id ? list.copyWith(content) : list));
    },
  });
  favorites = new FavoritesCubit();
});

const getWatchlistById = vi.fn(async (id: unknown) => lists.find(({ watchlistId }) => watchlistId === id) ?? null);

const sent = () => updating.given.map(([id, { symbols }]) => `${id} ${symbols}`);

it('makes changes one after the other, each to the list that the broker confirmed last', async () => {
  const changes = Promise.allSettled([favorites.remove('B'), favorites.remove('A', 'C'), favorites.add('D')]);
  await settle();
  expect([sent(), favorites.state.symbols]).toEqual([['2 A,C'], ['A', 'B', 'C']]);
  await updating.end(0, undefined);
  await updating.end(1, new Error('refused'));
  expect(favorites.state.has('A')).toBe(true);
  await updating.end(2, undefined);
  expect(sent()).toEqual(['2 A,C', '2 ', '2 A,C,D']);
  expect((await changes).map(({ status }) => status)).toEqual(['fulfilled', 'rejected', 'fulfilled']);
  expect(favorites.state.symbols).toEqual(['A', 'C', 'D']);
});

it('adds to its latest change, also while the server still answers with a stale list', async () => {
  void favorites.add('D');
  await settle();
  await updating.end(0, undefined);
  await favorites.load();
  void favorites.add('E');
  await settle();
  expect(sent()).toEqual(['2 A,B,C,D', '2 A,B,C,D,E']);
});

it('keeps what another device has changed since', async () => {
  await favorites.load();
  lists = lists.map((list) => list.copyWith({ symbols: ['B', 'C', 'D'] }));
  void favorites.add('E');
  await settle();
  expect(sent()).toEqual(['2 B,C,D,E']);
});

it('is loaded once for pages that open at the same time', async () => {
  getWatchlistById.mockClear();
  await Promise.all([favorites.load(), favorites.load()]);
  expect(getWatchlistById).toHaveBeenCalledOnce();
});

it('makes the list when there is none, or none any more', async () => {
  await favorites.load();
  lists = [];
  await favorites.load();
  expect(favorites.state.symbols).toEqual([]);
  void favorites.add('A');
  await settle();
  expect(sent()).toEqual(['3 A']);
});

it('changes nothing for a client who has signed out', async () => {
  const changes = Promise.allSettled([favorites.add('D'), favorites.add('E')]);
  await settle();
  SessionEnd.raise();
  await updating.end(0, new StaleAnswer());
  expect((await changes).map(({ status }) => status)).toEqual(['rejected', 'rejected']);
  expect([sent(), favorites.state.symbols]).toEqual([['2 A,B,C,D'], null]);
});

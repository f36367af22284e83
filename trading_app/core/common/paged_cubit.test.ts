import { beforeAll, beforeEach, expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import type { PaginatedList } from '~/core/src/common/data/network/pagination';
import { record } from '~/platform/record';
import { HeldOperation } from '~/platform/testing/held_operation';
import { PagedCubit, paged } from './paged_cubit';

class LettersState extends record('LettersState', { ...paged<string>() }) {}

class LettersCubit extends PagedCubit<string, LettersState> {
  readonly loading = new HeldOperation<[page: number], PaginatedList<string>>();
  protected loadPage = this.loading.execute;
  /** Capitals have no identifier. */
  protected idOf = (letter: string) => (/[a-z]/.test(letter) ? letter : null);

  constructor() {
    super(new LettersState());
  }

  /** Letters are the page's items; without them the request fails. */
  end(index: number, letters?: string, hasNext = true): Promise<void> {
    if (letters === undefined) return this.loading.end(index, new Error('offline'));
    const [currentPage = 0] = this.loading.given[index] ?? [];
    return this.loading.end(index, { items: [...letters], meta: { currentPage, totalCount: 9, hasNext } });
  }
}

beforeAll(() => CoreL10n.load('en'));

let cubit: LettersCubit;
const shown = () => [cubit.state.items.join(''), cubit.state.status, cubit.state.hasMore];

beforeEach(async () => {
  cubit = new LettersCubit();
  void cubit.get();
  void cubit.loadMore();
  await cubit.end(0, 'ab');
});

it('appends further pages, one at a time, to the last', async () => {
  void cubit.loadMore();
  void cubit.loadMore();
  await cubit.end(1);
  expect([shown(), cubit.state.message]).toEqual([['ab', 'success', true], CoreL10n.current.unknownError]);
  void cubit.loadMore();
  await cubit.end(2, 'cd');
  void cubit.loadMore();
  await cubit.end(3, '');
  void cubit.loadMore();
  expect([shown(), cubit.loading.given.flat()]).toEqual([
    ['abcd', 'success', false],
    [1, 2, 2, 3],
  ]);
});

it('drops a page that was asked for before the list was refreshed', async () => {
  void cubit.loadMore();
  void cubit.get();
  await cubit.end(1, 'cd');
  await cubit.end(2, 'xy');
  expect(shown()).toEqual(['xy', 'success', true]);
  void cubit.loadMore();
  void cubit.get();
  await cubit.end(4);
  await cubit.end(3, 'zz');
  expect(shown()).toEqual(['xy', 'error', true]);
});

it('reloads all pages that are there, and keeps them when that fails', async () => {
  void cubit.loadMore();
  await cubit.end(1, 'cd');
  const refresh = async (...pages: (string | undefined)[]) => {
    const first = cubit.loading.given.length;
    void cubit.refresh();
    for (const [index, letters] of pages.entries()) await cubit.end(first + index, letters);
    return shown();
  };
  expect(await refresh('xa', undefined)).toEqual(['abcd', 'success', true]);
  expect(await refresh('xa', 'bd')).toEqual(['xabd', 'success', true]);

  // A page that arrives during a refresh stays, and a refresh does not overwrite what `get` has loaded since.
  void cubit.refresh();
  void cubit.loadMore();
  await cubit.end(8, 'e');
  await cubit.end(6, 'ya');
  await cubit.end(7, 'b');
  expect(shown()).toEqual(['yabxde', 'success', true]);
  void cubit.refresh();
  void cubit.get();
  await cubit.end(12, 'z');
  for (const index of [9, 10, 11]) await cubit.end(index, 'a');
  expect(shown()).toEqual(['z', 'success', true]);
});

it('tells entries without an identifier apart by their text', async () => {
  void cubit.loadMore();
  await cubit.end(1, 'XY');
  void cubit.loadMore();
  await cubit.end(2, 'YZ');
  expect(shown()).toEqual(['abXYZ', 'success', true]);
});

// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import type { PaginatedList } from '~/core/src/common/data/network/pagination';
import { loadAtNextChance } from '~/platform/lifecycle';
import { record } from '~/platform/record';
import { HeldOperation } from '~/platform/testing/held_operation';
import { draw } from '~/platform/testing/page';
import { settle } from '~/platform/testing/settle';
import { PagedCubit, paged } from './paged_cubit';
import { PagedList } from './paged_list';
import { SETTLING, tellChange } from './settled';

class NumbersState extends record('NumbersState', { ...paged<number>() }) {}

class Numbers extends PagedCubit<number, NumbersState> {
  readonly loading = new HeldOperation<[page: number], PaginatedList<number>>();
  protected loadPage = this.loading.execute;
  protected idOf = (one: number) => one;
}

beforeAll(() => CoreL10n.load('en'));

let cubit: Numbers;

beforeEach(async () => {
  cubit = new Numbers(new NumbersState());
  const debts = ({ items }: NumbersState) => items.filter((one) => one < 0);
  await draw(
    <PagedList cubit={cubit} select={debts} emptyText="No debts">
      {(items) => items.join()}
    </PagedList>,
  );
  await act(async () => void cubit.get());
});
afterEach(() => cubit.close());

async function arrive(items: readonly number[] | Error, hasNext = true) {
  const { loading } = cubit;
  const page = items instanceof Error ? items : { items, meta: { currentPage: 0, totalCount: 9, hasNext } };
  await act(() => loading.end(-1, page));
  return [loading.given.length, document.body.textContent];
}

it('loads further pages until it has something to show, before it says that there is nothing', async () => {
  expect(await arrive([1, 2])).toEqual([2, '']);
  expect(await arrive(new Error('offline'))).toEqual([2, `${CoreL10n.current.unknownError}Refresh`]);
  await act(async () => document.querySelector('button')?.click());
  expect(await arrive([1, 2])).toEqual([4, '']);
  expect(await arrive([-3])).toEqual([5, '-3']);
  expect(await arrive(new Error('offline'))).toEqual([5, '-3Load more']);
  await act(async () => document.querySelector('button')?.click());
  expect(await arrive([-4])).toEqual([7, '-3,-4']);
  await act(async () => void cubit.get());
  expect(await arrive([1, 2], false)).toEqual([8, 'No debts']);
});

it('goes on searching after a failed page once the list has been refreshed', async () => {
  await arrive([1, 2]);
  await arrive(new Error('offline'));
  await act(async () => void cubit.refresh());
  expect(await arrive([1, 2])).toEqual([4, '']);
  expect(await arrive([-3], false)).toEqual([4, '-3']);
});

it('has a button to search on after 500 entries, instead of saying that there is nothing', async () => {
  const history = Array.from({ length: 500 }, (_, index) => index);
  expect(await arrive(history)).toEqual([1, 'Load more']);
  await act(async () => document.querySelector('button')?.click());
  expect(await arrive([-501], false)).toEqual([2, '-501']);
});

it('does not say that there is nothing while a change whose answer was lost may still appear', async () => {
  vi.useFakeTimers({ shouldAdvanceTime: true });
  tellChange({ isHeard: false });
  expect(await arrive([], false)).toEqual([1, '']);
  await act(() => vi.advanceTimersByTimeAsync(SETTLING / 2));
  expect(await arrive([], false)).toEqual([2, '']);
  await act(() => vi.advanceTimersByTimeAsync(SETTLING));
  expect((await arrive([], false))[1]).toBe('No debts');
  vi.useRealTimers();
});

it('loads the first page anew on a return if its request was cut off by sleep', async () => {
  loadAtNextChance();
  await act(async () => {
    document.dispatchEvent(new Event('visibilitychange'));
    await settle();
  });
  await act(() => cubit.loading.end(0, new Error('offline')));
  expect(await arrive([-1], false)).toEqual([2, '-1']);
});

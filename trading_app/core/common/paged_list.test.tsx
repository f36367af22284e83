// @vitest-environment happy-dom
import { act } from 'react';
import { beforeAll, expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import type { PaginatedList } from '~/core/src/common/data/network/pagination';
import { record } from '~/platform/record';
import { HeldOperation } from '~/platform/testing/held_operation';
import { draw } from '~/platform/testing/page';
import { PagedCubit, paged } from './paged_cubit';
import { PagedList } from './paged_list';

class NumbersState extends record('NumbersState', { ...paged<number>() }) {}

class Numbers extends PagedCubit<number, NumbersState> {
  readonly loading = new HeldOperation<[page: number], PaginatedList<number>>();
  protected loadPage = this.loading.execute;
  protected idOf = (one: number) => one;
}

beforeAll(() => CoreL10n.load('en'));

it('looks further back for what it shows before it says that there is nothing', async () => {
  const cubit = new Numbers(new NumbersState());
  const debts = ({ items }: NumbersState) => items.filter((one) => one < 0);
  await draw(
    <PagedList cubit={cubit} select={debts} emptyText="No debts">
      {(items) => items.join()}
    </PagedList>,
  );
  const { loading } = cubit;
  const arrive = async (items: readonly number[] | Error, hasNext = true) => {
    const page = items instanceof Error ? items : { items, meta: { currentPage: 0, totalCount: 9, hasNext } };
    await act(() => loading.end(-1, page));
    return [loading.given.length, document.body.textContent];
  };
  await act(async () => void cubit.get());
  expect(await arrive([1, 2])).toEqual([2, '']);
  expect(await arrive(new Error('offline'))).toEqual([2, `${CoreL10n.current.unknownError}Refresh`]);
  await act(async () => document.querySelector('button')?.click());
  expect(await arrive([1, 2])).toEqual([4, '']);
  expect(await arrive([-3])).toEqual([5, '-3']);
  await act(async () => void cubit.get());
  expect(await arrive([1, 2], false)).toEqual([6, 'No debts']);
});

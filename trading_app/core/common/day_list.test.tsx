// @vitest-environment happy-dom
import { act } from 'react';
import { expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import type { PaginatedList } from '~/core/src/common/data/network/pagination';
import { notices } from '~/core/src/common/presentation/overlays/notices';
import { record } from '~/platform/record';
import { HeldOperation } from '~/platform/testing/held_operation';
import { draw } from '~/platform/testing/page';
import { DayList } from './day_list';
import { PagedCubit, paged } from './paged_cubit';

class NumbersState extends record('NumbersState', { ...paged<number>() }) {}

class Numbers extends PagedCubit<number, NumbersState> {
  readonly loading = new HeldOperation<[page: number], PaginatedList<number>>();
  protected loadPage = this.loading.execute;
  protected idOf = (one: number) => one;
}

it('says why a load has failed, and shows no empty banner when the client scrolls on', async () => {
  await CoreL10n.load('en');
  const cubit = new Numbers(new NumbersState());
  const { loading } = cubit;
  await draw(
    <DayList cubit={cubit} dateOf={() => null} idOf={String}>
      {(one) => one}
    </DayList>,
  );
  await act(async () => void cubit.get());
  await act(() =>
    loading.end(0, { items: [1, 2, 3, 4, 5, 6], meta: { currentPage: 1, totalCount: 9, hasNext: true } }),
  );
  await act(async () => void cubit.get());
  await act(() => loading.end(1, new Error('offline')));
  await act(async () => void cubit.loadMore());
  expect(notices.value.map(({ message }) => message)).toEqual([CoreL10n.current.unknownError]);
  cubit.close();
});

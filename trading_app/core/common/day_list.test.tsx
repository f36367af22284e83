// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import type { PaginatedList } from '~/core/src/common/data/network/pagination';
import { notices } from '~/core/src/common/presentation/overlays/notices';
import { loadAtNextChance } from '~/platform/lifecycle';
import { record } from '~/platform/record';
import { HeldOperation } from '~/platform/testing/held_operation';
import { draw } from '~/platform/testing/page';
import { settle } from '~/platform/testing/settle';
import { DayList } from './day_list';
import { PagedCubit, paged } from './paged_cubit';

class NumbersState extends record('NumbersState', { ...paged<number>() }) {}

class Numbers extends PagedCubit<number, NumbersState> {
  readonly loading = new HeldOperation<[page: number], PaginatedList<number>>();
  protected loadPage = this.loading.execute;
  protected idOf = (one: number) => one;
}

let cubit: Numbers;

beforeEach(async () => {
  notices.next([]);
  await CoreL10n.load('en');
  cubit = new Numbers(new NumbersState());
  await draw(
    <DayList cubit={cubit} dateOf={() => null} idOf={String}>
      {(one) => one}
    </DayList>,
  );
  await act(async () => void cubit.get());
});
afterEach(() => cubit.close());

it('says why a load has failed, and shows no empty banner when the client scrolls on', async () => {
  const { loading } = cubit;
  await act(() =>
    loading.end(0, { items: [1, 2, 3, 4, 5, 6], meta: { currentPage: 1, totalCount: 9, hasNext: true } }),
  );
  await act(async () => void cubit.get());
  await act(() => loading.end(1, new Error('offline')));
  await act(async () => void cubit.loadMore());
  expect(notices.value.map(({ message }) => message)).toEqual([CoreL10n.current.unknownError]);
});

it('says nothing of a load that was cut off while the phone slept', async () => {
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
  await act(() => cubit.loading.end(0, new Error('offline')));
  vi.restoreAllMocks();
  expect(notices.value).toEqual([]);
});

it('loads anew on a return if its request was cut off by sleep', async () => {
  loadAtNextChance();
  await act(async () => {
    document.dispatchEvent(new Event('visibilitychange'));
    await settle();
  });
  expect(cubit.loading.given).toHaveLength(2);
});

import type { ReactNode } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { WindowedList } from '~/core/src/common/presentation/loaders/windowed_list';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import { groupByDay } from '~/core/src/extensions/group_by_day';
import type { DateTime } from '~/platform/date_time';
import type { Id } from '~/platform/numbers';
import { useReaction, useStateOf } from '~/platform/use_holder';
import { useLongReturn } from '~/platform/use_long_return';
import styles from './day_list.module.css';
import { ListLoader } from './list_message';
import type { PagedState } from './paged_cubit';
import { PagedList, type PagedListProps } from './paged_list';
import { showLoadError } from './use_page_error';

interface DaysProps<T> {
  items: readonly T[];
  dateOf: (item: T) => DateTime | null;
  /** The entry's identifier. One without it is known by its place within its day. */
  idOf: (item: T) => Id | string | null;
  children: (item: T) => ReactNode;
}

/** Entries grouped by day, each day with its heading. It has to stand first in the element that scrolls. */
export function Days<T>({ items, dateOf, idOf, children }: DaysProps<T>) {
  const rows = [...groupByDay(items, dateOf)].flatMap(([day, ofDay]) =>
    ofDay.map((item, place) => ({ item, id: `${idOf(item) ?? `${day} ${place}`}`, isFirst: place === 0 })),
  );
  return (
    <WindowedList items={rows} idOf={({ id }) => id} className={styles.days}>
      {({ item, isFirst }) => {
        const date = dateOf(item);
        return (
          <div className={isFirst ? styles.first : styles.next}>
            {isFirst && date && <h2 className={styles.name}>{XDateTime.groupFormat(date.toLocal())}</h2>}
            {children(item)}
          </div>
        );
      }}
    </WindowedList>
  );
}

type DayListProps<T, S extends PagedState<T>> = Omit<DaysProps<T>, 'items'> &
  Pick<PagedListProps<T, S>, 'cubit' | 'select'>;

/**
 * Shows a list that arrives page by page, grouped by day. A loader takes its place while it is loaded anew. After a
 * failure, a banner says so at every change of the state until a load succeeds.
 */
export function DayList<T, S extends PagedState<T>>({ cubit, select, ...days }: DayListProps<T, S>) {
  const { listIsEmpty } = useMessages();
  const isLoading = useStateOf(cubit, ({ status }) => status === 'loading');
  useReaction(
    cubit,
    // While the next page is being loaded there is no message, and the banner would be empty.
    (state) => state.status === 'error' && state.message !== null && state,
    ({ message }) => showLoadError(message ?? ''),
  );
  // The request may have died while the phone slept. `PagedList`, which asks again by itself, is not there yet.
  useLongReturn(() => isLoading && cubit.get());
  if (isLoading) return <ListLoader />;
  return (
    <PagedList cubit={cubit} select={select} emptyText={listIsEmpty}>
      {(items) => <Days {...days} items={items} />}
    </PagedList>
  );
}

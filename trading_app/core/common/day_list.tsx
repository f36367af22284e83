import type { ReactNode } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { WindowedList } from '~/core/src/common/presentation/loaders/windowed_list';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import { groupByDay } from '~/core/src/extensions/group_by_day';
import type { DateTime } from '~/platform/date_time';
import type { Id } from '~/platform/numbers';
import { useReaction, useStateOf } from '~/platform/use_holder';
import styles from './day_list.module.css';
import { ListLoader } from './list_message';
import type { PagedState } from './paged_cubit';
import { PagedList, type PagedListProps } from './paged_list';

interface DaysProps<T> {
  items: readonly T[];
  dateOf: (item: T) => DateTime | null;
  /** What tells an entry from all others. One without an identifier goes by its place in its day. */
  idOf: (item: T) => Id | string | null;
  /** Draws an entry. */
  children: (item: T) => ReactNode;
}

/** Entries under the names of their days, first in the element that scrolls. Those without a date have no name above. */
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
 * Shows a list that arrives page by page, day by day. While it is loaded anew, a loader takes its place; when that has
 * failed, a banner says so at every change until it succeeds.
 */
export function DayList<T, S extends PagedState<T>>({ cubit, select, ...days }: DayListProps<T, S>) {
  const { listIsEmpty } = useMessages();
  const isLoading = useStateOf(cubit, ({ status }) => status === 'loading');
  useReaction(
    cubit,
    (state) => state.status === 'error' && state,
    ({ message }) => showOverlayError(message ?? ''),
  );
  if (isLoading) return <ListLoader />;
  return (
    <PagedList cubit={cubit} select={select} emptyText={listIsEmpty}>
      {(items) => <Days {...days} items={items} />}
    </PagedList>
  );
}

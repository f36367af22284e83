import type { ReactNode } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { groupByDay } from '~/core/src/extensions/group_by_day';
import type { DateTime } from '~/platform/date_time';
import { useReaction, useStateOf } from '~/platform/use_holder';
import styles from './day_list.module.css';
import { ListLoader } from './list_message';
import type { PagedState } from './paged_cubit';
import { PagedList, type PagedListProps } from './paged_list';

interface DaysProps<T> {
  items: readonly T[];
  dateOf: (item: T) => DateTime | null;
  /** Names a day in another way than other lists do. */
  nameOf?: (day: DateTime) => string;
  /** Draws an entry, which has its key: its place in the day will do for one without an identifier. */
  children: (item: T, place: number) => ReactNode;
}

/** Entries under the names of their days. Those without a date have no name above them. */
export function Days<T>({ items, dateOf, nameOf, children }: DaysProps<T>) {
  return (
    <div className={styles.days}>
      {[...groupByDay(items, dateOf, nameOf)].map(([day, ofDay]) => (
        <section key={day} className={styles.day}>
          {day && <h2 className={styles.name}>{day}</h2>}
          {ofDay.map(children)}
        </section>
      ))}
    </div>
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

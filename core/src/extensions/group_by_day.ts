import type { DateTime } from '~/platform/date_time';

/**
 * Groups a list by day, in its own order. Entries without a date stand under the empty text. The days are those of the
 * phone's time zone: by UTC, a trade shortly after midnight would stand under the previous day.
 */
export function groupByDay<T>(
  items: readonly T[],
  dateOf: (item: T) => DateTime | null,
): ReadonlyMap<string, readonly T[]> {
  const days = new Map<string, T[]>();
  for (const item of items) {
    const date = dateOf(item)?.toLocal();
    const day = date === undefined ? '' : `${date.year}-${date.month}-${date.day}`;
    const group = days.get(day);
    if (group === undefined) days.set(day, [item]);
    else group.push(item);
  }
  return days;
}

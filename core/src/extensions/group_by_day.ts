import type { DateTime } from '~/platform/date_time';

/**
 * A list by days, in its own order. What has no date stands under the empty text. Days are the user's own: by UTC, a
 * trade of the small hours would stand under the day before.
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

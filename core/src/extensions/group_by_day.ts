import type { DateTime } from '~/platform/date_time';
import { XDateTime } from './date_time_extension';

/**
 * A list by the names of its days, in its own order. What has no date stands under the empty name. Days are the user's
 * own: by UTC, a trade of the small hours would stand under the day before.
 */
export function groupByDay<T>(
  items: readonly T[],
  dateOf: (item: T) => DateTime | null,
): ReadonlyMap<string, readonly T[]> {
  const days = new Map<string, T[]>();
  for (const item of items) {
    const date = dateOf(item);
    const day = date === null ? '' : XDateTime.groupFormat(date.toLocal());
    const group = days.get(day);
    if (group === undefined) days.set(day, [item]);
    else group.push(item);
  }
  return days;
}

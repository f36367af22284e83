import type { DateTime } from '~/platform/date_time';
import { XDateTime } from './date_time_extension';

/**
 * A list by the names of its days, in its own order. What has no date stands under the empty name. A day is that of the
 * date as it is given: the user's own for a local one.
 */
export function groupByDay<T>(
  items: readonly T[],
  dateOf: (item: T) => DateTime | null,
  nameOf = XDateTime.groupFormat,
): ReadonlyMap<string, readonly T[]> {
  const days = new Map<string, T[]>();
  for (const item of items) {
    const date = dateOf(item);
    const day = date === null ? '' : nameOf(date);
    const group = days.get(day);
    if (group === undefined) days.set(day, [item]);
    else group.push(item);
  }
  return days;
}

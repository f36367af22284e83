import type { DateTime } from '~/platform/date_time';
import { XDateTime } from './date_time_extension';

/** A list by the names of its days, in its own order. What has no date stands under the empty name. */
export function groupByDay<T>(
  items: readonly T[],
  dateOf: (item: T) => DateTime | null,
): ReadonlyMap<string, readonly T[]> {
  const days = new Map<string, T[]>();
  for (const item of items) {
    const date = dateOf(item)?.toLocal();
    const day = date === undefined ? '' : XDateTime.groupFormat(date);
    const group = days.get(day);
    if (group === undefined) days.set(day, [item]);
    else group.push(item);
  }
  return days;
}

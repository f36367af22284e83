import { useState } from 'react';
import { serverClock } from '~/core/src/common/data/network/server_clock';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import type { DateTime } from '~/platform/date_time';
import type { DateLook } from './date_cell';
import { MonthCalendar, midnight, yearsFromToday } from './month_calendar';

interface CalendarRangePickerWidgetProps {
  /** The end is null until it is chosen. */
  onRangeSelected: (start: DateTime, end: DateTime | null) => void;
  rangeStart?: DateTime | null;
  rangeEnd?: DateTime | null;
  maxDate?: DateTime;
}

/** A calendar to choose a range of days from, up to today. */
export function CalendarRangePickerWidget({
  onRangeSelected,
  rangeStart = null,
  rangeEnd = null,
  maxDate = yearsFromToday(10),
}: CalendarRangePickerWidgetProps) {
  const [{ start, end }, setRange] = useState({
    start: rangeStart && midnight(rangeStart),
    end: rangeEnd && midnight(rangeEnd),
  });
  const today = midnight(serverClock.now());

  function lookOf(day: DateTime, isOfOtherMonth: boolean): DateLook {
    const isStart = start !== null && XDateTime.isSameDayAs(day, start);
    const isEnd = end !== null && XDateTime.isSameDayAs(day, end);
    if (isStart && isEnd) return { state: 'selected' };
    if (isStart) return { state: 'selected', rounding: 'left' };
    if (isEnd) return { state: 'selected', rounding: 'right' };
    if (start !== null && end !== null && day > start && day < end) return { state: 'selected', rounding: 'none' };
    if (XDateTime.isSameDayAs(day, today)) return { state: 'current' };
    return { state: isOfOtherMonth || day > today ? 'disabled' : 'usual' };
  }

  /** The first tap begins a range, the next one on another day ends it. */
  function select(day: DateTime): void {
    let range: { start: DateTime; end: DateTime | null } = { start: day, end: null };
    if (start !== null && end === null) {
      if (XDateTime.isSameDayAs(day, start)) return;
      range = day < start ? { start: day, end: start } : { start, end: day };
    }
    setRange(range);
    onRangeSelected(range.start, range.end);
  }

  return (
    <MonthCalendar
      minDate={yearsFromToday(-10)}
      maxDate={maxDate}
      initialDate={start ?? end ?? today}
      lookOf={lookOf}
      canTap={(day) => day <= today}
      onTap={select}
    />
  );
}

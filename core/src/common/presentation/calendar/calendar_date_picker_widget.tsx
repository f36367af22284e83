import { useState } from 'react';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import { DateTime } from '~/platform/date_time';
import type { DateLook } from './date_cell';
import { MonthCalendar, yearsFromToday } from './month_calendar';

interface CalendarDatePickerWidgetProps {
  /** Chosen when the calendar opens; today when not told. */
  selectedDate?: DateTime;
  onDateSelected?: (date: DateTime) => void;
  /** The only days to choose from, unless it is empty. */
  availableDates?: readonly DateTime[];
  minDate?: DateTime;
  maxDate?: DateTime;
}

export function CalendarDatePickerWidget({
  selectedDate,
  onDateSelected,
  availableDates = [],
  minDate = yearsFromToday(-10),
  maxDate = yearsFromToday(10),
}: CalendarDatePickerWidgetProps) {
  const [selected, setSelected] = useState(() => selectedDate ?? DateTime.now());

  const isAvailable = (day: DateTime) =>
    availableDates.length === 0 || availableDates.some((date) => XDateTime.isSameDayAs(date, day));

  function lookOf(day: DateTime, isOfOtherMonth: boolean): DateLook {
    if (!isAvailable(day)) return { state: 'disabled' };
    if (XDateTime.isSameDayAs(day, selected)) return { state: 'selected' };
    if (XDateTime.isToday(day)) return { state: 'current' };
    return { state: isOfOtherMonth ? 'disabled' : 'usual' };
  }

  function select(day: DateTime): void {
    setSelected(day);
    onDateSelected?.(day);
  }

  return (
    <MonthCalendar
      minDate={minDate}
      maxDate={maxDate}
      initialDate={selected}
      lookOf={lookOf}
      canTap={isAvailable}
      onTap={select}
    />
  );
}

import { useState } from 'react';
import type { DateTime } from '~/platform/date_time';
import { CalendarDatePickerWidget } from './calendar_date_picker_widget';
import { PeriodSheet } from './period_sheet';

interface CalendarDateBottomSheetProps {
  title?: string;
  minDate: DateTime;
  maxDate: DateTime;
  /** Where the calendar opens. It is not a choice yet. */
  selectedDate: DateTime;
  /** The only days to choose from, unless it is empty. */
  availableDates?: readonly DateTime[];
  onApply: (date: DateTime) => void;
}

/** Asks for one day. */
export function CalendarDateBottomSheet({ title, onApply, ...calendar }: CalendarDateBottomSheetProps) {
  const [picked, setPicked] = useState<DateTime | null>(null);
  return (
    <PeriodSheet title={title} onApply={picked === null ? undefined : () => onApply(picked)}>
      <CalendarDatePickerWidget {...calendar} onDateSelected={setPicked} />
    </PeriodSheet>
  );
}

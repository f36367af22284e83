import { useState } from 'react';
import type { DateTime } from '~/platform/date_time';
import { CalendarRangePickerWidget } from './calendar_range_picker_widget';
import { PeriodSheet } from './period_sheet';

export interface DateRange {
  readonly start: DateTime;
  readonly end: DateTime;
}

interface CalendarBottomSheetProps {
  maxDate?: DateTime;
  onApply: (range: DateRange) => void;
}

/**
 * Asks for a range of days:
 *
 *     const range = await showCustomBottomSheet<DateRange>((close) => <CalendarBottomSheet onApply={close} />);
 */
export function CalendarBottomSheet({ maxDate, onApply }: CalendarBottomSheetProps) {
  const [range, setRange] = useState<DateRange | null>(null);
  return (
    <PeriodSheet onApply={range === null ? undefined : () => onApply(range)}>
      <CalendarRangePickerWidget
        maxDate={maxDate}
        onRangeSelected={(start, end) => setRange(end === null ? null : { start, end })}
      />
    </PeriodSheet>
  );
}

import { useState } from 'react';
import { showCustomBottomSheet } from '~/core/src/common/presentation/sheets/custom_bottom_sheet';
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

/** Asks for a range of days. Answers with nothing when the user leaves the sheet. */
export function chooseRange(bounds: Pick<CalendarBottomSheetProps, 'maxDate'> = {}): Promise<DateRange | undefined> {
  return showCustomBottomSheet<DateRange>((close) => <CalendarBottomSheet {...bounds} onApply={close} />, {
    constraints: { minHeight: '70%', maxHeight: '70%' },
  });
}

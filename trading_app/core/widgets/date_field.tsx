import type { ComponentProps } from 'react';
import { NetworkParser } from '~/core/src/common/data/network/network_parser';
import { CalendarDateBottomSheet } from '~/core/src/common/presentation/calendar/calendar_date_bottom_sheet';
import { PickerField } from '~/core/src/common/presentation/fields/picker_field';
import { showCustomBottomSheet } from '~/core/src/common/presentation/sheets/custom_bottom_sheet';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import { DateTime } from '~/platform/date_time';

export const earliest = DateTime.local(1900, 1, 1);
export const latest = DateTime.local(2100, 1, 1);

type TakenProps = 'id' | 'value' | 'hintText' | 'onCleared';

interface DateFieldProps extends Pick<ComponentProps<typeof PickerField>, TakenProps> {
  /** How days are written. */
  format?: 'yyyy-MM-dd' | 'dd.MM.yyyy';
  minDate: DateTime;
  maxDate: DateTime;
  /** Where the calendar opens while nothing is chosen. */
  initialDate: DateTime;
  onChanged: (date: string) => void;
}

/** A field of a form whose date is chosen in a calendar. */
export function DateField({
  format = 'yyyy-MM-dd',
  minDate,
  maxDate,
  initialDate,
  onChanged,
  ...field
}: DateFieldProps) {
  async function pick() {
    const selectedDate = NetworkParser.parseDate(field.value) ?? initialDate;
    const calendar = { title: field.hintText, minDate, maxDate, selectedDate };
    const date = await showCustomBottomSheet<DateTime>((close) => (
      <CalendarDateBottomSheet {...calendar} onApply={close} />
    ));
    if (date) onChanged(XDateTime.formatDate(date, format));
  }
  return <PickerField {...field} onTap={() => void pick()} />;
}

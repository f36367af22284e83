import type { ComponentProps } from 'react';
import { CoreL10n } from '~/core/generated/l10n';
import { NetworkParser } from '~/core/src/common/data/network/network_parser';
import { CalendarDateBottomSheet } from '~/core/src/common/presentation/calendar/calendar_date_bottom_sheet';
import { PickerField } from '~/core/src/common/presentation/fields/picker_field';
import { showCustomBottomSheet } from '~/core/src/common/presentation/sheets/custom_bottom_sheet';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import { DateTime } from '~/platform/date_time';

export const earliest = DateTime.local(1900, 1, 1);
export const latest = DateTime.local(2100, 1, 1);

interface DateFieldProps extends Pick<ComponentProps<typeof PickerField>, 'value' | 'hintText'> {
  minDate: DateTime;
  maxDate: DateTime;
  /** Where the calendar opens while nothing is chosen. */
  initialDate: DateTime;
  /** The day as in "1990-03-05". */
  onChanged: (date: string) => void;
}

/** Asks for a day of a document. */
export function DateField({ minDate, maxDate, initialDate, onChanged, ...field }: DateFieldProps) {
  async function pick() {
    const selectedDate = NetworkParser.parseDate(field.value) ?? initialDate;
    const calendar = { title: field.hintText, language: CoreL10n.locale, minDate, maxDate, selectedDate };
    const date = await showCustomBottomSheet<DateTime>((close) => (
      <CalendarDateBottomSheet {...calendar} onApply={close} />
    ));
    if (date) onChanged(XDateTime.formatToBackend(date));
  }
  return <PickerField {...field} onTap={() => void pick()} />;
}

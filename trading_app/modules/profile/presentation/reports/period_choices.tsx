import { useMessages } from '~/core/generated/l10n';
import type { Choice } from '~/core/src/common/presentation/buttons/choice_card';
import { chooseRange } from '~/core/src/common/presentation/calendar/calendar_bottom_sheet';
import { CalendarDateBottomSheet } from '~/core/src/common/presentation/calendar/calendar_date_bottom_sheet';
import { CalendarMonthBottomSheet } from '~/core/src/common/presentation/calendar/calendar_month_bottom_sheet';
import { showCustomBottomSheet } from '~/core/src/common/presentation/sheets/custom_bottom_sheet';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import { XDateTimeRange } from '~/core/src/extensions/date_time_range_extension';
import { XString } from '~/core/src/extensions/string_extension';
import type { DateTime } from '~/platform/date_time';
import { useStateOf } from '~/platform/use_holder';
import { getRange, type ReportPeriod } from '~/trading_app/modules/profile/domain/models/report_period';
import { only, type ReportsBloc, type ReportsState } from './reports_bloc';

const constraints = { minHeight: '70%', maxHeight: '70%' };

async function pickRange(bloc: ReportsBloc): Promise<void> {
  bloc.changePeriod({ period: 'custom', range: (await chooseRange()) ?? null });
}

async function pickDay(bloc: ReportsBloc, { dailyDates: dates }: ReportsState): Promise<void> {
  const [first, last] = [dates[0], dates.at(-1)];
  if (first === undefined || last === undefined) return;
  const bounds = { minDate: first, maxDate: last, selectedDate: last, availableDates: dates };
  const content = (close: (day: DateTime) => void) => <CalendarDateBottomSheet {...bounds} onApply={close} />;
  const day = await showCustomBottomSheet<DateTime>(content, { constraints });
  if (day !== undefined) bloc.changePeriod({ period: 'custom', range: only(day) });
}

async function pickMonth(bloc: ReportsBloc, { monthlyDates: months, reportPeriod }: ReportsState): Promise<void> {
  if (months.length === 0) return;
  const selectedDate = reportPeriod.period === 'custom' ? reportPeriod.range?.end : null;
  const content = (close: (month: DateTime) => void) => (
    <CalendarMonthBottomSheet months={months} selectedDate={selectedDate ?? null} onApply={close} />
  );
  const month = await showCustomBottomSheet<DateTime>(content, { constraints });
  if (month !== undefined) bloc.changePeriod({ period: 'custom', range: only(month) });
}

/** The periods that a report of the chosen type can cover. */
export function usePeriodChoices(bloc: ReportsBloc): readonly Choice[] {
  const messages = useMessages();
  const state = useStateOf(bloc);
  const { type, reportPeriod, dailyDates, latestMonth, taxReportList, selectedTax } = state;
  const { range } = reportPeriod;

  const choice = (period: ReportPeriod['period'], title: string, caption: string, onPressed: () => void): Choice => ({
    title,
    caption,
    isSelected: period === reportPeriod.period,
    onPressed,
  });

  if (type === 'tax') {
    return taxReportList.map((year) => ({
      title: String(year),
      isSelected: year === selectedTax,
      onPressed: () => bloc.changeTax(year),
    }));
  }
  if (type === 'brokerDay') {
    const last = dailyDates.at(-1);
    const lastDay = last ? XDateTime.formatDate(last, 'dd MMMM yyyy') : '';
    const chosenDay = range ? XDateTime.groupFormat(range.end) : '';
    return [
      choice('day', messages.latestReport, lastDay, () => bloc.changePeriod({ period: 'day' })),
      choice('custom', messages.anotherDay, chosenDay, () => void pickDay(bloc, state)),
    ];
  }
  if (type === 'brokerMonth') {
    const write = (month: DateTime | null | undefined) => (month ? XDateTime.strongMonthYear(month) : '');
    const takeLatest = () => latestMonth && bloc.changePeriod({ period: 'month', range: only(latestMonth) });
    return [
      choice('month', messages.latestReport, write(latestMonth), takeLatest),
      choice('custom', messages.anotherPeriod, write(range?.end), () => void pickMonth(bloc, state)),
    ];
  }
  const upToNow = (period: 'week' | 'month' | 'quarter' | 'year', title: string) => {
    const span = getRange(period);
    return choice(period, title, span ? XDateTimeRange.label(span) : '', () => bloc.changePeriod({ period }));
  };
  return [
    upToNow('week', messages.week),
    upToNow('month', messages.month),
    upToNow('quarter', messages.quarter),
    upToNow('year', XString.capitalize(messages.year)),
    choice('custom', messages.anotherPeriod, range ? XDateTimeRange.label(range) : '', () => void pickRange(bloc)),
  ];
}

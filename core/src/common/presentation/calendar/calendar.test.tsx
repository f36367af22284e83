// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { DateTime } from '~/platform/date_time';
import { button, buttons, draw, tap } from '~/platform/testing/page';
import { CalendarBottomSheet, type DateRange } from './calendar_bottom_sheet';
import { CalendarDateBottomSheet } from './calendar_date_bottom_sheet';
import { CalendarMonthBottomSheet } from './calendar_month_bottom_sheet';
import { yearsFromToday } from './month_calendar';

beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: DateTime.local(2024, 2, 29, 12).millisecondsSinceEpoch });
  await CoreL10n.load('en');
});

afterEach(() => vi.useRealTimers());

it('takes 28 February where a year has no 29th', () => {
  expect([-18, -4].map((years) => `${yearsFromToday(years)}`.slice(0, 10))).toEqual(['2006-02-28', '2020-02-29']);
});

const chosen = () =>
  buttons()
    .filter((candidate) => candidate.getAttribute('aria-pressed') === 'true')
    .map(({ textContent }) => textContent);

it('takes a range in either order, up to today', async () => {
  const ranges: DateRange[] = [];
  await draw(<CalendarBottomSheet onApply={(range) => ranges.push(range)} />);
  expect(document.body.textContent).toContain('MonTueWed');
  expect(button('1 March 2024').disabled).toBe(true);
  await tap('14 February 2024');
  await tap('14 February 2024');
  expect(button('Apply').disabled).toBe(true);
  await tap('12 February 2024');
  expect(chosen()).toEqual(['12', '13', '14']);
  await tap('Apply');
  expect(ranges.map(({ start, end }) => `${start} ${end}`)).toEqual([
    '2024-02-12 00:00:00.000 2024-02-14 00:00:00.000',
  ]);
  await tap('20 February 2024');
  expect(chosen()).toEqual(['20']);
  expect(button('Apply').disabled).toBe(true);
});

it('takes only a day that has data, and only once it is tapped', async () => {
  const onApply = vi.fn();
  const [first, last] = [DateTime.local(2024, 2, 5, 18), DateTime.local(2024, 2, 20, 18)];
  const availableDates = [first, last];
  await draw(
    <CalendarDateBottomSheet
      minDate={first}
      maxDate={last}
      selectedDate={last}
      availableDates={availableDates}
      onApply={onApply}
    />,
  );
  expect(chosen()).toEqual(['20']);
  expect(button('Apply').disabled).toBe(true);
  expect(button('6 February 2024').disabled).toBe(true);
  await tap('5 February 2024');
  await tap('Apply');
  expect(`${onApply.mock.lastCall?.[0]}`).toBe('2024-02-05 00:00:00.000');
});

it('offers the months year by year, from the selected one', async () => {
  const onApply = vi.fn();
  const months = [DateTime.local(2023, 11, 1), DateTime.local(2023, 12, 1), DateTime.local(2024, 1, 1)];
  await draw(<CalendarMonthBottomSheet months={months} selectedDate={DateTime.local(2023, 12, 9)} onApply={onApply} />);
  expect(chosen()).toEqual(['December']);
  await tap('November');
  await tap('Apply');
  expect(onApply).toHaveBeenLastCalledWith(months[0]);
});

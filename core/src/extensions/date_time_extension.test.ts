import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { serverClock } from '~/core/src/common/data/network/server_clock';
import { DateTime } from '~/platform/date_time';
import { XDateTime } from './date_time_extension';

beforeEach(() => vi.useFakeTimers());
afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
});

async function at(now: DateTime, language: string): Promise<void> {
  vi.setSystemTime(now.millisecondsSinceEpoch);
  await CoreL10n.load(language);
}

it('names the days around today, and other days by their date', async () => {
  await at(DateTime.local(2024, 3, 15, 9), 'ru');
  const days = [
    [DateTime.local(2024, 3, 14, 23, 59), 'Вчера', 'Вчера, 23:59'],
    [DateTime.local(2024, 3, 15), 'Сегодня', 'Сегодня, 00:00'],
    [DateTime.local(2024, 3, 16, 10, 5), 'Завтра', '16 марта, 10:05'],
    [DateTime.local(2024, 3, 5, 7), '5 марта', '05 марта, 07:00'],
    [DateTime.local(2023, 3, 14), '14 марта 2023', '14 марта, 00:00'],
  ] as const;
  for (const [date, group, withTime] of days) {
    expect([XDateTime.groupFormat(date), XDateTime.todayFormat(date)]).toEqual([group, withTime]);
  }
});

it('knows yesterday on the first of a month', async () => {
  await at(DateTime.local(2024, 3, 1, 0, 30), 'en');
  const yesterday = DateTime.local(2024, 2, 29, 12);
  expect(XDateTime.groupFormat(yesterday)).toBe('Yesterday');
  expect(XDateTime.todayFormat(yesterday)).toBe('Yesterday, 12:00');
});

it('writes dates for requests, charts and headings', async () => {
  await at(DateTime.local(2024, 3, 15), 'ru');
  const date = DateTime.local(2023, 12, 5, 8, 3);
  expect(XDateTime.formatToBackend(date)).toBe('2023-12-05');
  expect(XDateTime.formatValidTill(date)).toBe('05.12.2023 08:03');
  expect(XDateTime.strongMonthYear(date)).toBe('декабрь 2023');
  expect([date, DateTime.local(2024, 1, 9)].map(XDateTime.graphFormatDate)).toEqual(['05.12.2023', '09.01']);
});

it('names the days around that of the broker where the phone is a day ahead', async () => {
  await at(DateTime.local(2024, 3, 16, 12), 'en');
  vi.spyOn(serverClock, 'now').mockReturnValue(DateTime.local(2024, 3, 15, 12));
  expect(XDateTime.todayFormat(DateTime.local(2024, 3, 15, 9, 30))).toBe('Today, 09:30');
  expect(XDateTime.groupFormat(DateTime.local(2024, 3, 14))).toBe('Yesterday');
});

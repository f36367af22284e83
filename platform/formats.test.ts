import { expect, it } from 'vitest';
import { DateTime } from './date_time';
import { formatDate, formatDecimal, formatShort } from './formats';

it('writes dates in each language', () => {
  const date = DateTime.local(2024, 3, 5, 9, 7);
  expect(formatDate(date, 'd MMMM yyyy, HH:mm', 'ru')).toBe('5 марта 2024, 09:07');
  expect(formatDate(date, 'LLLL', 'ru')).toBe('март');
  expect(formatDate(date, 'EEE, dd.MM.y', 'en')).toBe('Tue, 05.03.2024');
  expect(formatDate(date, 'd MMM', 'hy')).toBe('5 մրտ');
});

it('groups digits in each language', () => {
  expect([formatDecimal('-1234567.50', 'ru'), formatDecimal('1234567', 'en'), formatDecimal('999.1', 'hy')]).toEqual([
    '-1\u00a0234\u00a0567,50',
    '1,234,567',
    '999,1',
  ]);
});

it('shortens numbers in each language', () => {
  const short = [0, 0.5, 950, 1000, 999_999, 15_340, -1.2e9, 5e15].map((value) => formatShort(value, 'en'));
  expect(short).toEqual(['0', '0.5', '950', '1K', '1M', '15.3K', '-1.2B', '5,000T']);
  expect([formatShort(1234, 'ru'), formatShort(2.5e9, 'hy')]).toEqual(['1,23\u00a0тыс.', '2,5\u00a0մլրդ']);
});

import { expect, it } from 'vitest';
import { DateTime } from './date_time';
import { formatDate, formatDecimal } from './formats';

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

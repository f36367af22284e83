import { expect, it } from 'vitest';
import { DateTime } from './date_time';

it('reads a time with a zone as UTC, and one without as local time, to the microsecond', () => {
  expect(DateTime.parse('2024-03-01T10:00:00.123456+03:00').toIso()).toBe('2024-03-01T07:00:00.123456Z');
  expect(DateTime.parse('2024-03-01').toIso()).toBe('2024-03-01T00:00:00.000');
  expect(DateTime.parse('9999-12-31T23:59:59Z').toIso()).toBe('9999-12-31T23:59:59.000Z');
});

it('tells the same instant as UTC and as local time', () => {
  const local = DateTime.parse('2024-03-01T10:00:00.123456');
  const utc = local.toUtc();
  expect(utc.toIso()).toBe(`${new Date(2024, 2, 1, 10).toISOString().slice(0, 20)}123456Z`);
  expect(utc.toLocal()).toEqual(local);
});

it('keeps the day of a date without a time in every time zone', () => {
  const dayOf = (text: string) => DateTime.parse(text).toLocalDay().toIso().slice(0, 10);
  const moment = new Date(2024, 2, 1, 0, 30).toISOString();
  expect(['2024-03-01', '2024-03-01T00:00:00Z', moment].map(dayOf)).toEqual(Array(3).fill('2024-03-01'));
});

it.each([
  '2024-02-30',
  '2024-02-30T10:00:00Z',
  '2024-13-01',
  '2024-03-01T24:00',
  '1/2/2024',
  '2024-03-01T10:00:00 MSK',
  '',
])('refuses "%s"', (text) => {
  expect(() => DateTime.parse(text)).toThrow('not an ISO 8601 date');
});

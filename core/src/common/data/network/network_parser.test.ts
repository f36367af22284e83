import { describe, expect, it } from 'vitest';
import { DateTime } from '~/platform/date_time';
import { NetworkParser } from './network_parser';

describe('NetworkParser', () => {
  it.each<[unknown, unknown]>([
    ['42', 42],
    [' +42\n', 42],
    ['-7', -7],
    ['0x1A', 26],
    ['-0X1a', -26],
    ['9007199254740993', 9007199254740993n],
    ['9223372036854775808', null],
    ['4.5', null],
    ['12a', null],
    ['', null],
    ['-', null],
    [4.9, 4],
    [-4.9, -4],
    [true, null],
    [null, null],
    [[1], null],
  ])('reads %o as the whole number %o', (value, expected) => {
    expect(NetworkParser.parseId(value)).toBe(expected);
    expect(NetworkParser.parseInt(value)).toBe(expected === null ? null : Number(expected));
  });

  it('reads any value as a text', () => {
    const values = ['a', 5, 2.5, 9007199254740993n, false, [1, 'b'], { c: null }, null, undefined];
    const texts = ['a', '5', '2.5', '9007199254740993', 'false', '[1, b]', '{c: null}', null, null];
    expect(values.map(NetworkParser.parseString)).toEqual(texts);
  });

  it('reads a number or a list of them, and refuses a list of anything else', () => {
    expect([3, [1, 2.5], [], '3', null].map(NetworkParser.parseListOrNum)).toEqual([[3], [1, 2.5], [], null, null]);
    expect(() => NetworkParser.parseListOrNum([1, '2'])).toThrow('expected a number');
    expect(() => NetworkParser.parseListOrNum([null])).toThrow('expected a number');
  });

  it.each([
    ['01/02/2024', true, '2024-01-02'],
    ['01.02.2024', true, '2024-02-01'],
    ['2024-02-01', true, '2024-02-01'],
    ['31.02.2024', true, '31.02.2024'],
    ['2024-1-5', false, '2024-1-5'],
    ['2024-02-01T10:00:00', false, '2024-02-01T10:00:00'],
    ['soon', false, 'soon'],
    ['', false, ''],
  ])('tells whether "%s" is a date (%s) and writes it as "%s"', (text, isDate, iso) => {
    expect([NetworkParser.isDateString(text), NetworkParser.stringDateToIso(text)]).toEqual([isDate, iso]);
  });

  it('reads dates as local midnights and writes the day that the value itself shows', () => {
    expect(NetworkParser.parseDate('01.03.2024')?.toIso()).toBe('2024-03-01T00:00:00.000');
    expect(NetworkParser.dateToStringBackend(DateTime.local(2024, 3, 1, 23, 30))).toBe('2024-03-01');
    expect(NetworkParser.dateToStringBackend(DateTime.parse('2024-03-01T23:30Z'))).toBe('2024-03-01');
  });
});

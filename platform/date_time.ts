import { padded } from './numbers';

/** How servers write an instant. `Date` reads it several times as fast. */
const INSTANT = /^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d(?:\.\d{3})?Z$/;

const ISO_8601 =
  /^(\d{4})-?(\d\d)-?(\d\d)(?:[ T](\d\d)(?::?(\d\d)(?::?(\d\d)(?:[.,](\d+))?)?)?\s?([zZ]|[+-]\d\d(?::?\d\d)?)?)?$/;

function offsetMinutes(zone: string): number {
  if (zone.toUpperCase() === 'Z') return 0;
  const digits = zone.slice(1).replace(':', '');
  const minutes = Number(digits.slice(0, 2)) * 60 + Number(digits.slice(2) || 0);
  return zone.startsWith('-') ? -minutes : minutes;
}

/** In milliseconds. */
const DAY = 24 * 3_600_000;
const DAYS_IN_MONTH = [31, 28, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31];

function daysInMonth(year: number, month: number): number {
  const isLeapYear = year % 4 === 0 && (year % 100 !== 0 || year % 400 === 0);
  return month === 2 && isLeapYear ? 29 : (DAYS_IN_MONTH[month - 1] as number);
}

type Parts = [year: number, month: number, day: number, hour: number, minute: number, second: number, ms: number];

// `new Date` takes the years 0 to 99 for 1900 to 1999, so they are set afterwards.

function localDate(...[year, month, day, hour, minute, second, ms]: Parts): Date {
  const date = new Date(year, month - 1, day, hour, minute, second, ms);
  if (year < 100) date.setFullYear(year);
  return date;
}

function utcMilliseconds(...[year, month, day, hour, minute, second, ms]: Parts): number {
  const instant = Date.UTC(year, month - 1, day, hour, minute, second, ms);
  return year < 100 ? new Date(instant).setUTCFullYear(year) : instant;
}

/**
 * A point in time, with microseconds. It remembers whether it was given as UTC or as local time, since that decides how
 * it prints. `Date` does not remember this, and reads a date without a time as UTC.
 */
export class DateTime {
  readonly isUtc: boolean;
  /** 0 to 999, on top of the milliseconds of `date`. */
  readonly microsecond: number;
  private readonly date: Date;

  constructor(date: Date, { isUtc = false, microsecond = 0 } = {}) {
    this.date = date;
    this.isUtc = isUtc;
    this.microsecond = microsecond;
  }

  static now(): DateTime {
    return new DateTime(new Date());
  }

  /** Local time; months and days count from 1. */
  static local(year: number, month: number, day: number, hour = 0, minute = 0, second = 0, ms = 0): DateTime {
    return new DateTime(localDate(year, month, day, hour, minute, second, ms));
  }

  /** Reads ISO 8601: with a zone a UTC instant, without one local time. Anything else is refused. */
  static parse(text: string): DateTime {
    const parsed = DateTime.tryParse(text);
    // Without the text, which may be a date of birth: errors are reported.
    if (parsed === null) throw new TypeError('not an ISO 8601 date');
    return parsed;
  }

  static tryParse(text: string): DateTime | null {
    if (INSTANT.test(text)) {
      const instant = new Date(text);
      // Else it is no date, or one like 30 February, which `Date` takes for 1 March.
      if (instant.getUTCDate() === Number(text.slice(8, 10))) return new DateTime(instant, { isUtc: true });
    }
    const match = ISO_8601.exec(text);
    if (match === null) return null;
    const [, year, month, day, hour, minute, second, fraction, zone] = match;
    const [y, m, d] = [Number(year), Number(month), Number(day)];
    const [h, min, s] = [Number(hour ?? 0), Number(minute ?? 0), Number(second ?? 0)];
    if (m < 1 || m > 12 || d < 1 || d > daysInMonth(y, m) || h > 23 || min > 59 || s > 59) return null;
    const micros = fraction === undefined ? 0 : Number(fraction.slice(0, 6).padEnd(6, '0'));
    const ms = Math.trunc(micros / 1000);
    const microsecond = micros % 1000;
    if (zone === undefined) return new DateTime(localDate(y, m, d, h, min, s, ms), { microsecond });
    const utc = utcMilliseconds(y, m, d, h, min, s, ms) - offsetMinutes(zone) * 60_000;
    return new DateTime(new Date(utc), { isUtc: true, microsecond });
  }

  get year(): number {
    return this.isUtc ? this.date.getUTCFullYear() : this.date.getFullYear();
  }

  /** 1 to 12. */
  get month(): number {
    return (this.isUtc ? this.date.getUTCMonth() : this.date.getMonth()) + 1;
  }

  get day(): number {
    return this.isUtc ? this.date.getUTCDate() : this.date.getDate();
  }

  get hour(): number {
    return this.isUtc ? this.date.getUTCHours() : this.date.getHours();
  }

  get minute(): number {
    return this.isUtc ? this.date.getUTCMinutes() : this.date.getMinutes();
  }

  get second(): number {
    return this.isUtc ? this.date.getUTCSeconds() : this.date.getSeconds();
  }

  get millisecond(): number {
    return this.date.getUTCMilliseconds();
  }

  /** 1 (Monday) to 7 (Sunday). */
  get weekday(): number {
    return (this.isUtc ? this.date.getUTCDay() : this.date.getDay()) || 7;
  }

  get millisecondsSinceEpoch(): number {
    return this.date.getTime();
  }

  toLocal(): DateTime {
    return this.isUtc ? new DateTime(this.date, { microsecond: this.microsecond }) : this;
  }

  toUtc(): DateTime {
    return this.isUtc ? this : new DateTime(this.date, { isUtc: true, microsecond: this.microsecond });
  }

  /** Which day a date names. Midnight in UTC is a day without a time, and the same day in every time zone. */
  toLocalDay(): DateTime {
    const isWithoutTime = this.isUtc && this.valueOf() % DAY === 0;
    return isWithoutTime ? DateTime.local(this.year, this.month, this.day) : this.toLocal();
  }

  /** Moves by whole days of the calendar, so that a change of the clocks does not shift the hour. */
  plusDays(days: number): DateTime {
    const date = new Date(this.date);
    if (this.isUtc) date.setUTCDate(date.getUTCDate() + days);
    else date.setDate(date.getDate() + days);
    return new DateTime(date, { isUtc: this.isUtc, microsecond: this.microsecond });
  }

  plus(milliseconds: number): DateTime {
    const moved = new Date(this.date.getTime() + milliseconds);
    return new DateTime(moved, { isUtc: this.isUtc, microsecond: this.microsecond });
  }

  /** 2024-03-01T10:00:00.000Z; the wire's form. */
  toIso(): string {
    return `${this.dateText}T${this.timeText}`;
  }

  toString(): string {
    return `${this.dateText} ${this.timeText}`;
  }

  /** Orders date-times with `<` and `>`. */
  valueOf(): number {
    return this.date.getTime() + this.microsecond / 1000;
  }

  equals(other: unknown): boolean {
    return other instanceof DateTime && other.isUtc === this.isUtc && other.valueOf() === this.valueOf();
  }

  hash(): number {
    return this.date.getTime() | 0;
  }

  private get dateText(): string {
    return `${padded(this.year, 4)}-${padded(this.month)}-${padded(this.day)}`;
  }

  private get timeText(): string {
    const micros = this.microsecond === 0 ? '' : padded(this.microsecond, 3);
    const fraction = `${padded(this.millisecond, 3)}${micros}`;
    return `${padded(this.hour)}:${padded(this.minute)}:${padded(this.second)}.${fraction}${this.isUtc ? 'Z' : ''}`;
  }
}

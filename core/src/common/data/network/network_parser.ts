import { XDateTime } from '~/core/src/extensions/date_time_extension';
import { DateTime } from '~/platform/date_time';
import { Field, list, number, textForm, untyped } from '~/platform/fields';
import type { Id } from '~/platform/numbers';

const WHOLE_NUMBER = /^\s*([+-]?)(0x[\da-f]+|\d+)\s*$/i;

const MONTH_FIRST = /^(?<month>\d{2})\/(?<day>\d{2})\/(?<year>\d{4})$/;
const YEAR_FIRST = /^(?<year>\d{4})-(?<month>\d{2})-(?<day>\d{2})$/;
const DAY_FIRST = /^(?<day>\d{2})\.(?<month>\d{2})\.(?<year>\d{4})$/;
const DATE_SHAPES = [MONTH_FIRST, YEAR_FIRST, DAY_FIRST];

const numbers = list(null, number());
const entries = list(null, untyped());

function parseWholeNumber(text: string): Id | null {
  const [, sign, digits] = WHOLE_NUMBER.exec(text) ?? [];
  if (digits === undefined) return null;
  const exact = sign === '-' ? -BigInt(digits) : BigInt(digits);
  if (BigInt.asIntN(64, exact) !== exact) return null;
  const rounded = Number(exact);
  return Number.isSafeInteger(rounded) ? rounded : exact;
}

/** Reads values that the backends send in several forms. What cannot be read is null. */
export const NetworkParser = {
  /** A whole number, also from a text that holds nothing else. */
  parseInt(value: unknown): number | null {
    const exact = NetworkParser.parseId(value);
    return exact === null ? null : Number(exact);
  },

  /** As `parseInt`, with every digit of an identifier. */
  parseId(value: unknown): Id | null {
    if (typeof value === 'string') return parseWholeNumber(value);
    if (typeof value === 'number') return Math.trunc(value) + 0;
    return typeof value === 'bigint' ? value : null;
  },

  parseString(value: unknown): string | null {
    return value === null || value === undefined ? null : textForm(value);
  },

  /** One number counts as a list of one. A list that holds anything but numbers is refused. */
  parseListOrNum(value: unknown): readonly number[] | null {
    const isNumber = typeof value === 'number' || typeof value === 'bigint';
    return isNumber || Array.isArray(value) ? numbers.read(isNumber ? [value] : value) : null;
  },

  /** 01/02/2024 is the 2nd of January, 01.02.2024 the 1st of February. */
  parseDate(text: string): DateTime | null {
    for (const shape of DATE_SHAPES) {
      const { year, month, day } = shape.exec(text)?.groups ?? {};
      if (year !== undefined) return DateTime.tryParse(`${year}-${month}-${day}`);
    }
    return null;
  },

  /** Tells by the shape alone, whether or not there is such a day. */
  isDateString(text: string | null): boolean {
    return text !== null && DATE_SHAPES.some((shape) => shape.test(text));
  },

  /** A text that is no date stays as it is. */
  stringDateToIso(text: string | null): string | null {
    return text === null ? null : (NetworkParser.dateToStringBackend(NetworkParser.parseDate(text)) ?? text);
  },

  dateToStringBackend(date: DateTime | null): string | null {
    return date === null ? null : XDateTime.formatToBackend(date);
  },
};

/** A whole number that may arrive as a text. */
export const lenientInteger = (key: string) => new Field<number | null>(key, NetworkParser.parseInt);

/** An identifier that may arrive as a text. */
export const lenientId = (key: string) => new Field<Id | null>(key, NetworkParser.parseId);

/** A text that may arrive as a value of any kind. */
export const lenientText = (key: string) => new Field<string | null>(key, NetworkParser.parseString);

/** Numbers, of which a single one may arrive without its list. */
export const numbersOrNumber = (key: string) => new Field<readonly number[] | null>(key, NetworkParser.parseListOrNum);

/** Reads a value that does not fit as a missing one. */
export function lenient<T>({ key, read, write, show, absent }: Field<T>): Field<T> {
  const tryRead = (value: unknown): T => {
    try {
      return read(value);
    } catch {
      return absent;
    }
  };
  return new Field(key, tryRead, write, show, absent);
}

/** A list whose entries keep their places: null stands where one is missing or does not fit. */
export function listWithGaps<T>(key: string, element: Field<T | null>): Field<readonly (T | null)[] | null> {
  const { read, write } = lenient(element);
  return new Field<readonly (T | null)[] | null>(
    key,
    (value) => (entries.read(value) ?? []).map(read),
    (value) => value.map((entry) => entry && write(entry)),
  );
}

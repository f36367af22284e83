import { DateTime } from './date_time';
import type { JsonObject } from './json';
import { type Id, realText } from './numbers';
import type { EnumKind } from './wire_enum';

/** How one field of a record is read, written and printed. `Needed` fields have to be given to the constructor. */
export class Field<T, Needed extends boolean = false> {
  declare readonly needed: Needed;

  constructor(
    /** The key in JSON; null for a field that is never read or written. */
    readonly key: string | null,
    readonly read: (value: unknown) => T,
    readonly write: (value: NonNullable<T>) => unknown = (value) => value,
    readonly show: (value: NonNullable<T>) => string = textForm,
    /** The field's value when JSON has none, or null. */
    readonly absent: T = null as T,
    readonly isRequired = false,
  ) {}

  /** The value that stands in for a missing one. */
  or(value: NonNullable<T>): Field<NonNullable<T>> {
    return new Field(this.key, this.read as (given: unknown) => NonNullable<T>, this.write, this.show, value);
  }

  /** Makes reading fail where the value is missing. */
  required(): Field<NonNullable<T>, true> {
    const read = this.read as (given: unknown) => NonNullable<T>;
    return new Field<NonNullable<T>, true>(this.key, read, this.write, this.show, undefined, true);
  }
}

/** The text form of a value, as records print it. */
export function textForm(value: unknown): string {
  if (Array.isArray(value)) return `[${value.map(textForm).join(', ')}]`;
  if (value instanceof Map)
    return `{${[...value].map(([key, item]) => `${textForm(key)}: ${textForm(item)}`).join(', ')}}`;
  if (typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype) {
    return textForm(new Map(Object.entries(value)));
  }
  if (typeof value === 'function') return value.name || 'function';
  return String(value);
}

/** Keeps the value out of the error: errors are logged and reported, and it may be personal. */
function describe(value: unknown): string {
  if (Array.isArray(value)) return 'a list';
  return typeof value === 'object' ? 'an object' : typeof value;
}

function refuse(wanted: string, value: unknown, got = describe(value)): never {
  throw new TypeError(`expected ${wanted}, got ${got}`);
}

function readText(value: unknown): string {
  return typeof value === 'string' ? value : refuse('a text', value);
}

function readReal(value: unknown): number {
  if (typeof value === 'number') return value;
  return typeof value === 'bigint' ? Number(value) : refuse('a number', value);
}

function readInteger(value: unknown): number {
  // Adding zero turns the negative zero of a truncated -0.5 into 0.
  return Math.trunc(readReal(value)) + 0;
}

function readId(value: unknown): Id {
  return typeof value === 'bigint' ? value : readInteger(value);
}

function readBoolean(value: unknown): boolean {
  return typeof value === 'boolean' ? value : refuse('true or false', value);
}

export function readObject(value: unknown): JsonObject {
  return typeof value === 'object' && value !== null && !Array.isArray(value)
    ? (value as JsonObject)
    : refuse('an object', value);
}

function readList(value: unknown): readonly unknown[] {
  return Array.isArray(value) ? value : refuse('a list', value);
}

export const text = (key: string | null = null) => new Field<string | null>(key, readText);

/** A text that has to match `form`. The error for any other says that `wanted` was expected, and quotes the text. */
export const textLike = (key: string | null, form: RegExp, wanted: string) =>
  new Field<string | null>(key, (value) => {
    const given = readText(value);
    return form.test(given) ? given : refuse(wanted, value, `string "${given}"`);
  });

/** Refuses NaN and infinity, which `JSON.stringify` turns into null. */
function writeReal(value: number): number {
  return Number.isFinite(value) ? value : refuse('a finite number', value);
}

function writeWhole<T extends Id>(value: T): T {
  return typeof value === 'bigint' || Number.isInteger(value) ? value : refuse('a whole number', value);
}

/** A text that is never printed: a password, a token. */
export const secretText = (key: string | null = null) =>
  new Field<string | null>(key, readText, undefined, () => '***REDACTED***');

/** A whole number to count and calculate with; a real on the wire is cut toward zero. */
export const integer = (key: string | null = null) => new Field<number | null>(key, readInteger, writeWhole);

/** A whole number that identifies something, exact up to 64 bits. */
export const id = (key: string | null = null) => new Field<Id | null>(key, readId, writeWhole);

/** A number that prints its fraction even when it is whole: "100.0". */
export const real = (key: string | null = null) => new Field<number | null>(key, readReal, writeReal, realText);

/** A number that prints no fraction when it is whole: "100". */
export const number = (key: string | null = null) => new Field<number | null>(key, readReal, writeReal);

export const boolean = (key: string | null = null) => new Field<boolean | null>(key, readBoolean);

export const dateTime = (key: string | null = null) =>
  new Field<DateTime | null>(
    key,
    (value) => DateTime.parse(readText(value)),
    (value) => value.toIso(),
  );

/** The decoded JSON as it came. */
export const untyped = (key: string | null = null) => new Field<unknown>(key, (value) => value);

/** A decoded JSON object as it came. */
export const object = (key: string | null = null) => new Field<JsonObject | null>(key, readObject);

export const enumOf = <M extends string>(key: string | null, kind: EnumKind<M>) =>
  new Field<M | null>(key, kind.fromWire, kind.toWire, (value) => `${kind.typeName}.${value}`);

/** What can be written as JSON, like every record. */
export interface Written {
  toJson(): unknown;
}

export type RecordKind<R> = (new (...given: never[]) => R) & { fromJson(json: unknown): unknown };

export const one = <R extends Written>(key: string | null, kind: RecordKind<R>) =>
  new Field<R | null>(
    key,
    (value) => kind.fromJson(value) as R,
    (value) => value.toJson(),
  );

/** A list of records, or of what another field reads: `list('tags', text())`. */
export function list<R extends Written>(key: string | null, kind: RecordKind<R>): Field<readonly R[] | null>;
export function list<T>(key: string | null, element: Field<T>): Field<readonly NonNullable<T>[] | null>;
export function list<T>(key: string | null, element: RecordKind<T & Written> | Field<T>) {
  const item = (element instanceof Field ? element : one(null, element)) as Field<T>;
  return new Field<readonly NonNullable<T>[] | null>(
    key,
    (value) => readList(value).map((entry) => item.read(entry) as NonNullable<T>),
    (value) => value.map(item.write),
    (value) => `[${value.map(item.show).join(', ')}]`,
  );
}

/** A field that is never read from JSON or written to it. The states of screens are made of these. */
export function value<T>(initial: T): Field<T> {
  return new Field<T>(null, () => initial, undefined, undefined, initial);
}

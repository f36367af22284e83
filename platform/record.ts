import { combineHashes, equals, hashOf } from './equality';
import { type Field, readObject } from './fields';
import type { JsonObject } from './json';

// biome-ignore lint/suspicious/noExplicitAny: a table may hold fields of every type
type Fields = Readonly<Record<string, Field<any, boolean>>>;
/** The values of fields that several records share: `Values<typeof moneyFields>`. */
export type Values<F extends Fields> = { readonly [N in keyof F]: F[N] extends Field<infer T, boolean> ? T : never };
type NeededNames<F extends Fields> = { [N in keyof F]: F[N]['needed'] extends true ? N : never }[keyof F];
/** What a constructor takes: the needed fields, and any of the others. */
type Given<F extends Fields> = Pick<Values<F>, NeededNames<F>> & Partial<Values<F>>;

interface RecordMembers<F extends Fields> {
  /** Every wire key in the table's order, absent values as null. */
  toJson(): Record<string, unknown>;
  /** A copy with the named fields replaced; null makes one absent. */
  copyWith(changes: Partial<Values<F>>): this;
  equals(other: unknown): boolean;
  hash(): number;
  toString(): string;
}

interface RecordClass<F extends Fields> {
  new (...given: NeededNames<F> extends never ? [given?: Given<F>] : [given: Given<F>]): Values<F> & RecordMembers<F>;
  /** Reads a decoded JSON object, or refuses it with an error that names the record and the key. */
  fromJson<R>(this: new (...given: never[]) => R, json: unknown): R;
}

/** A value that does not fit its field. */
class RecordError extends TypeError {
  override readonly name = 'RecordError';
}

/** For each record, the names of its fields whose value in JSON was read as null, such as a word that no enum knows. */
const unknown = new WeakMap<object, string[]>();

/** Whether JSON had a value for a field that this version does not know yet. The field is null then, or its default. */
export function isUnknown(record: object, name: string): boolean {
  return unknown.get(record)?.includes(name) ?? false;
}

/** Some of a record's fields by name, as changes for `copyWith`. */
export function pick(record: object, isTaken: (name: string, value: unknown) => boolean): object {
  const taken = Object.fromEntries(Object.entries(record).filter(([name, value]) => isTaken(name, value)));
  unknown.set(taken, unknown.get(record) ?? []);
  return taken;
}

/**
 * The base of an immutable record, made from the table of its fields:
 *
 *     export class PositionModel extends record('PositionModel', {
 *       symbol: text('symbol'),
 *       price: real('price'),
 *     }) {}
 *
 * A field's value is a property of the field's name; an absent one is null.
 */
export function record<const F extends Fields>(typeName: string, fields: F): RecordClass<F> {
  const names = Object.keys(fields);
  const table = names.map((name) => fields[name] as Field<unknown, boolean>);
  const keys = table.map((field) => field.key);
  const readers = table.map((field) => field.read);
  const absents = table.map((field) => field.absent);
  const count = names.length;

  function refusalOf(index: number, cause: unknown): RecordError {
    return new RecordError(`${typeName} "${keys[index]}": ${(cause as Error).message}`, { cause });
  }

  class Base {
    [name: string]: unknown;

    /** Takes the fields by name or, from `fromJson`, as decoded JSON. */
    constructor(given: Record<string, unknown> = {}, json?: JsonObject) {
      if (json !== undefined) {
        this.read(json);
        return;
      }
      for (let index = 0; index < count; index++) {
        const name = names[index] as string;
        this[name] = given[name] === undefined ? absents[index] : given[name];
      }
    }

    static fromJson(json: unknown): Base {
      return new this(undefined, readObject(json));
    }

    private read(json: JsonObject): void {
      let index = 0;
      try {
        for (; index < count; index++) {
          const key = keys[index] as string | null;
          const found = key === null ? null : json[key];
          const isThere = found !== null && found !== undefined;
          const held = isThere ? (readers[index] as (value: unknown) => unknown)(found) : null;
          if (held === null && table[index]?.isRequired) throw new TypeError('is missing');
          const name = names[index] as string;
          if (isThere && held === null) unknown.set(this, [...(unknown.get(this) ?? []), name]);
          this[name] = held ?? absents[index];
        }
      } catch (cause) {
        throw refusalOf(index, cause);
      }
    }

    toJson(): Record<string, unknown> {
      const json: Record<string, unknown> = {};
      table.forEach((field, index) => {
        const held = this[names[index] as string];
        if (field.key === null) return;
        try {
          json[field.key] = held === null ? null : field.write(held as NonNullable<unknown>);
        } catch (cause) {
          throw refusalOf(index, cause);
        }
      });
      return json;
    }

    copyWith(changes: Record<string, unknown>): Base {
      const values = { ...this };
      for (const name of names) if (changes[name] !== undefined) values[name] = changes[name];
      const copy = new (this.constructor as typeof Base)(values);
      const left = unknown.get(this)?.filter((name) => changes[name] === undefined) ?? [];
      const told = unknown.get(changes) ?? [];
      if (left.length + told.length > 0) unknown.set(copy, [...left, ...told]);
      return copy;
    }

    equals(other: unknown): boolean {
      if (other === this) return true;
      if (!(other instanceof Base) || other.constructor !== this.constructor) return false;
      return names.every((name) => equals(this[name], other[name]));
    }

    hash(): number {
      return combineHashes(names.map((name) => hashOf(this[name])));
    }

    toString(): string {
      const entries = table.map((field, index) => {
        const held = this[names[index] as string];
        return `${names[index]}: ${held === null ? 'null' : field.show(held as NonNullable<unknown>)}`;
      });
      return `${typeName}(${entries.join(', ')})`;
    }
  }
  return Base as unknown as RecordClass<F>;
}

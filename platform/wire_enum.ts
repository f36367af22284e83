import { ReplaySubject } from 'rxjs';

type Wires = Readonly<Record<string, string | number>>;

/** What an enum offers beside its members. */
export interface EnumKind<Member extends string = string> {
  readonly typeName: string;
  readonly values: readonly Member[];
  /** Null for what this version of the app does not know yet. */
  fromWire(value: unknown): Member | null;
  toWire(member: Member): string | number;
}

/** Values from the backends that no enum knows, each told once. They are reported to those who run the app. */
export const unknownWords = new ReplaySubject<string>();

/**
 * An enum whose members the backends know by other texts. A member is a plain string, its own name, so that
 * `switch` and lookup tables check themselves; its wire value is only met when reading and writing.
 *
 *     export const OrderType = wireEnum('OrderType', { limit: 'LMT', market: 'MKT' });
 *     export type OrderType = keyof typeof OrderType.members;
 */
export function wireEnum<const W extends Wires>(typeName: string, wires: W) {
  type Member = keyof W & string;
  const values = Object.keys(wires) as Member[];
  const byWire = new Map<unknown, Member>();
  for (const member of values) {
    const wire = wires[member];
    if (!byWire.has(wire)) byWire.set(wire, member);
  }
  const unknown = new Set<unknown>();
  const kind: EnumKind<Member> = {
    typeName,
    values,
    fromWire(value) {
      const member = byWire.get(value) ?? null;
      if (member === null && !unknown.has(value)) {
        unknown.add(value);
        const supported = values.map((name) => wires[name]).join(', ');
        unknownWords.next(`${typeName}: \`${value}\` is not one of the supported values: ${supported}`);
      }
      return member;
    },
    toWire: (member) => wires[member] as string | number,
  };
  const members = Object.fromEntries(values.map((name) => [name, name])) as { readonly [M in Member]: M };
  return Object.freeze({ ...members, ...kind, members });
}

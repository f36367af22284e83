type Wires = Readonly<Record<string, string | number>>;

/** What an enum offers beside its members. */
export interface EnumKind<Member extends string = string> {
  readonly typeName: string;
  readonly values: readonly Member[];
  fromWire(value: unknown): Member;
  toWire(member: Member): string | number;
}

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
  const kind: EnumKind<Member> = {
    typeName,
    values,
    fromWire(value) {
      const member = byWire.get(value);
      if (member === undefined) {
        const supported = values.map((name) => wires[name]).join(', ');
        throw new TypeError(`\`${value}\` is not one of the supported values: ${supported}`);
      }
      return member;
    },
    toWire: (member) => wires[member] as string | number,
  };
  const members = Object.fromEntries(values.map((name) => [name, name])) as { readonly [M in Member]: M };
  return Object.freeze({ ...members, ...kind, members });
}

import type { Subjects } from './world/world.ts';

/** What changes in a thing that clients know already, beside its identifier. */
const changing: { readonly [Kind in keyof Subjects]?: RegExp } = {
  account: /^(value|cash|blocked|change.*|profit.*|positions|timestamp)$/,
  order: /^(status|isActive|price|displayPrice)$/,
  portfolio: /^(status|topUpNeeded|value|profit.*)$/,
  advice: /^(status|isActive|displayPrice)$/,
};

/** Only what a thing was created with comes whole from a slow broker. */
export function newsIn(channel: string, kind: keyof Subjects, thing: object): object {
  const isWanted = channel.endsWith('Created') || channel === 'AccountOrder' ? undefined : changing[kind];
  if (isWanted === undefined) return thing;
  return Object.fromEntries(Object.entries(thing).filter(([name]) => name === `${kind}Id` || isWanted.test(name)));
}

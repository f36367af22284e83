import type { Subjects } from './world/world.ts';

/** When an object has changed, a slow broker sends only its identifier and these fields. */
const changing: { readonly [Kind in keyof Subjects]?: RegExp } = {
  account: /^(value|cash|blocked|change.*|profit.*|positions|timestamp)$/,
  order: /^(status|isActive|price|displayPrice)$/,
  portfolio: /^(status|topUpNeeded|value|profit.*)$/,
  advice: /^(status|isActive|displayPrice)$/,
};

/** Of the kinds in `changing`, a slow broker sends whole objects only when they are created. */
export function newsIn(channel: string, kind: keyof Subjects, thing: object): object {
  const isWanted = channel.endsWith('Created') || channel === 'AccountOrder' ? undefined : changing[kind];
  if (isWanted === undefined) return thing;
  return Object.fromEntries(Object.entries(thing).filter(([name]) => name === `${kind}Id` || isWanted.test(name)));
}

import { Refusal } from './refusal.ts';

/** The one with an identifier, as in `itemBy(accounts, 'accountId', 20_411)`. */
export function itemBy<Item>(items: readonly Item[], key: keyof Item & string, id: unknown): Item {
  const item = items.find((candidate) => String(candidate[key]) === String(id));
  if (item === undefined) throw new Refusal(404, `Nothing has the ${key} ${id}`, { status: 404 });
  return item;
}

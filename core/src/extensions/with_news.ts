import { isUnknown, pick } from '~/platform/record';

interface Entry {
  copyWith(changes: object): this;
}

/**
 * Adds a stream's message to the known entry. It may hold only the fields that have changed; the others stay. An
 * unknown status replaces the previous one, too: otherwise a blocked account could go on trading.
 */
export function withNews<T extends Entry>(known: T | undefined, news: T): T {
  if (known === undefined) return news;
  const absent: object = new (news.constructor as new () => T)();
  return known.copyWith(
    pick(news, (name, value) => value !== absent[name as keyof typeof absent] || isUnknown(news, name)),
  );
}

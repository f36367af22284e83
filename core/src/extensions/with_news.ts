import { isUnknown, pick } from '~/platform/record';

interface Entry {
  copyWith(changes: object): this;
}

/**
 * An entry with what a stream tells of it. A message may carry only what has changed; the rest stays. A status that
 * this version does not know replaces the one before: with the old one, a blocked account could go on trading.
 */
export function withNews<T extends Entry>(known: T | undefined, news: T): T {
  if (known === undefined) return news;
  const absent: object = new (news.constructor as new () => T)();
  return known.copyWith(
    pick(news, (name, value) => value !== absent[name as keyof typeof absent] || isUnknown(news, name)),
  );
}

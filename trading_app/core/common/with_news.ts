interface Entry {
  copyWith(changes: object): this;
}

/** An entry with what a stream tells of it. A message may carry only what has changed; the rest stays. */
export function withNews<T extends Entry>(known: T | undefined, news: T): T {
  if (known === undefined) return news;
  const absent: object = new (news.constructor as new () => T)();
  const told = Object.entries(news).filter(([name, value]) => value !== absent[name as keyof typeof absent]);
  return known.copyWith(Object.fromEntries(told));
}

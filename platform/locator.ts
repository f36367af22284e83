// biome-ignore lint/suspicious/noExplicitAny: the locator does not care what a class is made of
export type Key<T> = abstract new (...given: any[]) => T;

/** One thing that the app does for its user. It needs no registration: whoever asks the locator gets a new one. */
export abstract class UseCase {}

/**
 * The process-wide registry from a class to its instance or to the way one is made. Registering a class again
 * replaces the earlier registration.
 */
class Locator {
  private readonly makers = new Map<Key<unknown>, () => unknown>();

  /** The same instance for every request. */
  singleton<T>(key: Key<T>, instance: T): void {
    this.makers.set(key, () => instance);
  }

  /** Made at the first request, then the same for every later one. */
  lazySingleton<T>(key: Key<T>, make: () => T): void {
    let made: { instance: T } | undefined;
    this.makers.set(key, () => {
      made ??= { instance: make() };
      return made.instance;
    });
  }

  /** Made anew at every request. */
  factory<T>(key: Key<T>, make: () => T): void {
    this.makers.set(key, make);
  }

  /** Made once, before start-up goes on. */
  async awaited<T>(key: Key<T>, make: () => Promise<T>): Promise<void> {
    this.singleton(key, await make());
  }

  get<T>(key: Key<T>): T {
    const make = this.makers.get(key);
    if (make !== undefined) return make() as T;
    if (key.prototype instanceof UseCase) return new (key as new () => T)();
    throw new Error(`${key.name} is not registered`);
  }

  /** For tests: some members of a class in its place. The types refuse names that the class does not have. */
  standIn<T>(key: Key<T>, members: { readonly [K in keyof T]?: unknown }): void {
    this.makers.set(key, () => members);
  }

  /** Forgets everything; for tests. */
  reset(): void {
    this.makers.clear();
  }
}

export const locator = new Locator();

/** Finds an instance by its class: `sl(HomeRepository)`. */
export function sl<T>(key: Key<T>): T {
  return locator.get(key);
}

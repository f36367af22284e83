import { map, type Observable, Subject, Subscription } from 'rxjs';
import { equals } from './equality';

/** One emission, with the state that it replaced. */
export interface Change<S> {
  readonly state: S;
  readonly previous: S;
}

export type Changes<S> = S extends { copyWith(changes: infer C): unknown } ? C : never;
type Changeable<S> = S & { copyWith(changes: Changes<S>): S };

/**
 * Holds the state of a screen or of the application, driven by its own operations. A state equal to the current one is
 * not emitted again, and nothing is emitted after `close`.
 */
export abstract class Cubit<S> {
  private current: S;
  private closed = false;
  private readonly emissions = new Subject<Change<S>>();
  private running = new Set<string>();
  private readonly subscriptions = new Subscription();

  /** Every emission with the state before it, delivered synchronously: of two in a row, none is missed. */
  readonly changes: Observable<Change<S>> = this.emissions;

  /** Every state emitted from now on. */
  readonly stream: Observable<S> = this.emissions.pipe(map(({ state }) => state));

  constructor(initial: S) {
    this.current = initial;
  }

  get state(): S {
    return this.current;
  }

  get isClosed(): boolean {
    return this.closed;
  }

  /** Takes a whole new state: `this.emit(new OrdersState({ status: 'error' }))`. */
  protected emit(state: S): void {
    const previous = this.current;
    if (this.isClosed || equals(previous, state)) return;
    this.current = state;
    this.emissions.next({ state, previous });
  }

  /** Emits the state with some of its fields changed, where it is a record: `this.change({ isLoading: false })`. */
  protected change(changes: Changes<S>): void {
    this.emit((this.current as Changeable<S>).copyWith(changes));
  }

  /**
   * Tells what the state does not keep, such as a failure: those who react to its fields see it once, as in
   * `this.tellOnce({ error: 'Refused' })`. The changes in `kept` stay:
   * `this.tellOnce({ status: 'error' }, { status: 'initial' })` also ends a "loading".
   */
  protected tellOnce(news: Changes<S>, kept?: Changes<S>): void {
    const before = Object.keys(news as object).map((key) => [key, this.current[key as keyof S]]);
    this.change(Object.assign({}, kept, news));
    this.change(Object.assign(Object.fromEntries(before), kept));
  }

  /** Listens to a stream until the holder is closed: `this.listen(settled, () => this.refresh())`. */
  protected listen<T>(stream: Observable<T>, onNews: (news: T) => unknown): void {
    this.subscriptions.add(stream.subscribe(onNews));
  }

  /**
   * Runs an operation that a double tap must not repeat: one that moves money, signs, or makes an order or an account.
   * Further calls by its name are ignored, and answered with undefined, until all of it has ended:
   * `await this.once('order', async () => { … })`. The button that asks for it stands in a `ReadFirst`.
   */
  protected async once<T>(name: string, operation: () => Promise<T>): Promise<T | undefined> {
    const { running } = this;
    if (running.has(name)) return undefined;
    running.add(name);
    try {
      return await operation();
    } finally {
      running.delete(name);
    }
  }

  /**
   * Begins anew, as for another client: `this.restart(new OrdersState())`. An operation that still runs (`once`)
   * neither blocks a new one of its name, nor unlocks it when it ends.
   */
  protected restart(state: S): void {
    this.running = new Set();
    this.emit(state);
  }

  /** Ends the streams. A holder that owns connections or timers ends them here first. */
  close(): void {
    this.closed = true;
    this.subscriptions.unsubscribe();
    this.emissions.complete();
  }
}

import { map, type Observable, Subject } from 'rxjs';
import { equals } from './equality';

/** One emission, with the state that it replaced. */
export interface Change<S> {
  readonly state: S;
  readonly previous: S;
}

/**
 * Holds the state of a screen or of the application. A state equal to the current one is not emitted again,
 * and nothing is emitted after `close`.
 */
export abstract class StateHolder<S> {
  private current: S;
  private closed = false;
  private readonly emissions = new Subject<Change<S>>();

  /** Every emission, delivered at once and with the state before it, also when two follow each other closely. */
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

  protected emit(state: S): void {
    const previous = this.current;
    if (this.isClosed || equals(previous, state)) return;
    this.current = state;
    this.emissions.next({ state, previous });
  }

  /** Ends the streams. A holder that owns connections, timers or subscriptions ends them here first. */
  close(): void {
    this.closed = true;
    this.emissions.complete();
  }
}

/** A state holder that is driven by its own operations. */
export abstract class Cubit<S> extends StateHolder<S> {}

// biome-ignore lint/suspicious/noExplicitAny: the class of an event says nothing of how it is made
type EventClass<E> = abstract new (...given: any[]) => E;
type Handler<E> = (event: E) => void | Promise<void>;

/**
 * A state holder that is driven by events. Their handlers start in the order in which the events were added;
 * one that waits lets the next begin.
 */
export abstract class Bloc<E extends object, S> extends StateHolder<S> {
  private readonly handlers: { kind: EventClass<E>; handle: Handler<E> }[] = [];
  private readonly queue: E[] = [];
  private isHandling = false;

  protected on<K extends E>(kind: EventClass<K>, handle: Handler<K>): void {
    this.handlers.push({ kind, handle: handle as Handler<E> });
  }

  add(event: E): void {
    if (this.isClosed) return;
    this.queue.push(event);
    // An event added by a handler waits for its turn.
    if (this.isHandling) return;
    this.isHandling = true;
    for (let next = this.queue.shift(); next !== undefined; next = this.queue.shift()) void this.handle(next);
    this.isHandling = false;
  }

  private async handle(event: E): Promise<void> {
    const handler = this.handlers.find(({ kind }) => event instanceof kind);
    if (handler === undefined) throw new Error(`${this.constructor.name} handles no ${event.constructor.name}`);
    await handler.handle(event);
  }
}

import type { Key } from './locator';
import { Cubit } from './state_holder';

type Handler<E> = (event: E) => void | Promise<void>;

/**
 * A state holder that is driven by events, for those whose callers must not run into each other. Handlers start in the
 * order in which the events were added; one that waits lets the next begin.
 */
export abstract class Bloc<E extends object, S> extends Cubit<S> {
  private readonly handlers: { kind: Key<E>; handle: Handler<E> }[] = [];
  private readonly queue: E[] = [];
  private isHandling = false;

  protected on<K extends E>(kind: Key<K>, handle: Handler<K>): void {
    this.handlers.push({ kind, handle: handle as Handler<E> });
  }

  add(event: E): void {
    if (this.isClosed) return;
    this.queue.push(event);
    // An event that a handler adds waits for its turn.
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

import type { Page } from './page';
import type { RouteValue } from './route';
import type { StackRouter } from './routers';

/**
 * The router that one of its pages uses. `pop` and `replace` end that page, and do nothing once it has gone: a late
 * answer would close whatever page is on top by then.
 */
export class PageRouter {
  constructor(
    private readonly stack: StackRouter,
    private readonly page: Page,
  ) {}

  /** Whether another page would be left. */
  get canPop(): boolean {
    return this.stack.pages.length > 1;
  }

  isRouteActive(name: string): boolean {
    return this.stack.isRouteActive(name);
  }

  /** Blocks taps when a page replaces its own content, which the second of a double tap would hit. */
  blockTaps(): void {
    if (this.stack.shown.includes(this.page) && !this.page.isCovered) this.stack.blockTaps();
  }

  push<R>(value: RouteValue<R>): Promise<R | undefined> {
    return this.stack.push(value);
  }

  pushIfNotOpened<R>(value: RouteValue<R>): Promise<R | undefined> {
    return this.stack.pushIfNotOpened(value);
  }

  navigate(value: RouteValue): Promise<void> {
    return this.stack.navigate(value);
  }

  popUntil(isWanted: (name: string) => boolean): Promise<void> {
    return this.stack.popUntil(isWanted);
  }

  popUntilRoot(): Promise<void> {
    return this.stack.popUntilRoot();
  }

  replace(value: RouteValue): Promise<void> {
    return this.stack.replace(value, this.page);
  }

  replaceAll(values: readonly [RouteValue, ...RouteValue[]]): Promise<void> {
    return this.stack.replaceAll(values, this.page);
  }

  popAndPush<R>(value: RouteValue<R>, result?: unknown): Promise<R | undefined> {
    return this.stack.popAndPush(value, result, this.page);
  }

  pop(result?: unknown): Promise<void> {
    return this.stack.pop(result, this.page);
  }

  maybePop(result?: unknown): Promise<void> {
    return this.stack.maybePop(result, this.page);
  }
}

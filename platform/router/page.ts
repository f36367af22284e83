import { BehaviorSubject } from 'rxjs';
import type { BaseRouter } from './base_router';
import type { Modal } from './modals';
import type { RouteEntry, RouteValue } from './route';

/** What the phone's back button or gesture does instead of leaving the page. */
export type BackHandler = () => void;

let pagesMade = 0;

/** A page that stands on a stack or in a tab, with a router of its own for the pages inside it. */
export class Page {
  readonly key = ++pagesMade;
  /** Only the last one is called: a sheet closes before the page that opened it. */
  readonly backHandlers: BackHandler[] = [];
  readonly modals = new BehaviorSubject<readonly Modal[]>([]);
  /** What the page was popped with; undefined when it was closed in another way. */
  readonly popped: Promise<unknown>;
  inner: BaseRouter | null = null;
  private settle: (result: unknown) => void = () => {};

  constructor(
    readonly router: BaseRouter,
    readonly entry: RouteEntry,
    readonly value: RouteValue,
  ) {
    this.popped = new Promise((resolve) => {
      this.settle = resolve;
    });
  }

  /** Whether a sheet or a dialog keeps the page, and those inside it, from being used. */
  get isCovered(): boolean {
    return this.modals.value.some(({ isOpen }) => isOpen);
  }

  get name(): string {
    return this.entry.page.name;
  }

  /** Settles `popped`, for this page and for those inside it. */
  leave(result?: unknown): void {
    this.settle(result);
    for (const page of this.inner?.pages ?? []) page.leave();
  }
}

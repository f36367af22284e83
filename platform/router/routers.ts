import { BaseRouter } from './base_router';
import { Page } from './page';
import { pathOf, type RouteEntry, type RouteValue, routeTo } from './route';

function entryOf(entries: readonly RouteEntry[], value: RouteValue): RouteEntry {
  const entry = entries.find(({ page }) => page.name === value.name);
  if (entry === undefined) throw new Error(`${value.name} does not open here`);
  return entry;
}

/** The pages that open together with a page. */
function initialChildren(entry: RouteEntry, value: RouteValue): readonly RouteValue[] {
  if (value.children.length > 0 || entry.tabs !== undefined) return value.children;
  const initial = entry.children?.find((child) => child.initial);
  return initial === undefined ? [] : [routeTo(initial.page)];
}

async function build(router: BaseRouter, entry: RouteEntry, value: RouteValue): Promise<Page> {
  const page = new Page(router, entry, value);
  const children = initialChildren(entry, value);
  if (entry.tabs !== undefined) {
    const tabs = new TabsRouter(entry.children ?? [], page, entry.tabs());
    page.inner = tabs;
    await (children[0] === undefined ? tabs.select(0) : tabs.goTo(children[0]));
  } else if (entry.children !== undefined) {
    const stack = new StackRouter(entry.children, page);
    page.inner = stack;
    for (const child of children) await stack.open(child);
  }
  return page;
}

/**
 * Pages on top of each other. Operations that push answer once the new page is closed, the others once the pages are
 * shown. Those that end or replace a page act on the given one, or else on the topmost. A page that `staysOnTop`, such
 * as the PIN lock, never counts as the topmost: it ends by itself, or when the client is sent back to the start.
 */
export class StackRouter extends BaseRouter {
  private stack: readonly Page[] = [];
  /** The names of pages that still load, which a double tap would open twice. */
  private readonly awaited = new Set<string>();

  constructor(entries: readonly RouteEntry[], parent: Page | null = null) {
    super(entries, parent);
  }

  get pages(): readonly Page[] {
    return this.stack;
  }

  get top(): Page | undefined {
    return this.stack.at(-1);
  }

  /** Opens a page and answers with what it is popped with. A double tap opens it once. */
  async push<R>(value: RouteValue<R>): Promise<R | undefined> {
    const { name } = value;
    if (this.awaited.has(name)) return undefined;
    this.awaited.add(name);
    const open = () => {
      const { router, value: located } = this.locate(value);
      return router.open(located);
    };
    const entry = this.entries.find((candidate) => candidate.page.name === name);
    const page = await this.inTurnUnlessOnTop(entry, open).finally(() => this.awaited.delete(name));
    return page?.popped as Promise<R | undefined>;
  }

  /** Does nothing while the route is shown. */
  async pushIfNotOpened<R>(value: RouteValue<R>): Promise<R | undefined> {
    return this.isRouteActive(value.name) ? undefined : this.push(value);
  }

  async replace(value: RouteValue, page?: Page): Promise<void> {
    const replaced = page ?? this.foremost;
    const shown = await this.swap(value, page);
    if (shown !== null) this.root.observer?.didReplace(shown.name, replaced?.name ?? '');
  }

  replaceAll(values: readonly [RouteValue, ...RouteValue[]], by?: Page): Promise<void> {
    return this.inTurn(() => this.startOver(values, (page) => page.entry.staysOnTop === true && page !== by));
  }

  /** Pops the page with a result and pushes another, in one step. */
  async popAndPush<R>(value: RouteValue<R>, result?: unknown, page?: Page): Promise<R | undefined> {
    const shown = await this.swap(value, page, result);
    return shown?.popped as Promise<R | undefined>;
  }

  /** Leaves the page, or the flow that it is the only page of. */
  pop(result?: unknown, page?: Page): Promise<void> {
    return this.inTurnUnlessOnTop(page?.entry, async () => this.end(page ?? this.foremost, result));
  }

  /** Like `pop`, unless the page has something of its own to do first. */
  async maybePop(result?: unknown, page = this.foremost): Promise<void> {
    const handler = page?.backHandlers.at(-1);
    if (handler !== undefined) handler();
    else await this.pop(result, page);
  }

  /** Leaves pages until one of the given name is on top, or one page is left. */
  popUntil(isWanted: (name: string) => boolean): Promise<void> {
    return this.inTurn(async () => {
      const wanted = this.stack.findLastIndex(({ name }) => isWanted(name));
      this.returnTo(Math.max(wanted, 0));
    });
  }

  popUntilRoot(): Promise<void> {
    return this.popUntil(() => false);
  }

  /** Returns to the page where it is open already, and opens it otherwise. */
  navigate(value: RouteValue): Promise<void> {
    return this.inTurn(() => {
      const { router, value: located } = this.locate(value);
      return router.goTo(located);
    });
  }

  /** Opens the page at a path in place of all others. For `core/`, which cannot import the routes. */
  replaceAllNamed(path: string): Promise<void> {
    const entry = this.entries.find((candidate) => pathOf(candidate) === path);
    if (entry === undefined) throw new Error(`No page has the path ${path}`);
    return this.inTurn(() => this.startOver([routeTo(entry.page)]));
  }

  /** The phone's back button. False when there is nothing left to go back to. */
  back(): boolean {
    if (this.covers.value > 0 || this.isMoving) return true;
    const { shown } = this;
    const covered = shown.findIndex(({ isCovered }) => isCovered);
    const usable = covered === -1 ? shown : shown.slice(0, covered + 1);
    for (const page of [...usable].reverse()) {
      const handler = page.backHandlers.at(-1);
      if (handler !== undefined) {
        handler();
        return true;
      }
      if (page.entry.staysOnTop) return false;
      if (page.router instanceof StackRouter && page.router.stack.length > 1) {
        void page.router.pop(undefined, page);
        return true;
      }
    }
    // Race: back, pressed while the next page still loads, would leave the app.
    return this.underWay > 0;
  }

  /** Blocks taps from the start: while a page loads, a double tap would hit the page that is about to go. */
  protected override inTurn<T>(step: () => Promise<T>): Promise<T> {
    this.blockTaps();
    return super.inTurn(step);
  }

  /** Not queued behind a page that still loads: the PIN lock would come late, with the accounts in sight until then. */
  private inTurnUnlessOnTop<T>(entry: RouteEntry | undefined, step: () => Promise<T>): Promise<T> {
    return entry?.staysOnTop ? step() : this.inTurn(step);
  }

  async open(value: RouteValue): Promise<Page | null> {
    const page = await this.make(value);
    if (page === null) return null;
    const cover = page.entry.staysOnTop ? -1 : this.stack.findIndex(({ entry }) => entry.staysOnTop);
    this.show(this.stack.toSpliced(cover === -1 ? this.stack.length : cover, 0, page));
    return page;
  }

  async goTo(value: RouteValue): Promise<void> {
    const index = this.stack.findLastIndex(({ name }) => name === value.name);
    if (index === -1) {
      await this.open(value);
      return;
    }
    this.returnTo(index);
    for (const child of value.children) await this.stack[index]?.inner?.goTo(child);
  }

  /** A page ready to be shown, or null when a guard showed others instead. */
  private async make(value: RouteValue): Promise<Page | null> {
    const entry = entryOf(this.entries, value);
    for (const guard of entry.guards ?? []) {
      const instead = await guard.onNavigation();
      if (instead === null) continue;
      await this.startOver(instead);
      return null;
    }
    await this.root.loadPage(entry.page);
    return build(this, entry, value);
  }

  /** Does nothing when the page has gone already: a late answer would replace another one. */
  private swap(value: RouteValue, page?: Page, result?: unknown): Promise<Page | null> {
    return this.inTurn(async () => {
      const { router, value: located } = this.locate(value);
      if (!(router instanceof StackRouter)) return router.open(located);
      const left = router.holderOf(page ?? this.foremost);
      if (left === undefined) return null;
      const next = await router.make(located);
      if (next === null) return null;
      router.show(router.stack.with(router.stack.indexOf(left), next), result);
      return next;
    });
  }

  private async startOver(
    values: readonly [RouteValue, ...RouteValue[]],
    stays: (page: Page) => boolean = () => false,
  ): Promise<void> {
    const { router } = this.locate(values[0]);
    if (!(router instanceof StackRouter)) throw new Error(`${values[0].name} cannot start a stack`);
    const pages: Page[] = [];
    for (const value of values) {
      const page = await router.make(router.within(value));
      if (page === null) return;
      pages.push(page);
    }
    router.show([...pages, ...router.stack.filter(stays)]);
  }

  /** The page that a navigation means by default. Never the PIN lock: a late answer would remove it without a PIN. */
  private get foremost(): Page | undefined {
    return this.stack.findLast(({ entry }) => !entry.staysOnTop);
  }

  /** The page of this stack that is the given one, or has it inside. */
  private holderOf(page: Page | null | undefined): Page | undefined {
    if (!page) return undefined;
    return page.router === this ? this.stack.find((own) => own === page) : this.holderOf(page.router.parent);
  }

  /** Does nothing when the page has gone already, or is the last one of the app or of a tab. */
  private end(page: Page | null | undefined, result: unknown): void {
    const rest = this.stack.filter((other) => other !== page);
    if (rest.length === this.stack.length) return;
    const outer = this.parent?.router;
    if (rest.some(({ entry }) => !entry.staysOnTop)) this.show(rest, result);
    else if (outer instanceof StackRouter) outer.end(this.parent, result);
  }

  private returnTo(index: number): void {
    this.show(this.stack.filter((page, at) => at <= index || page.entry.staysOnTop));
  }

  /** Replaces the stack by these pages. Those that go are popped with the result. */
  private show(pages: readonly Page[], result?: unknown): void {
    const left = this.stack.filter((page) => !pages.includes(page));
    if (this.stack.length > 0) this.blockTaps();
    this.stack = pages;
    this.changed();
    for (const page of left) page.leave(result);
  }
}

/** Pages side by side, each made when it is first chosen and kept from then on. */
export class TabsRouter extends BaseRouter {
  private readonly tabs: readonly RouteValue[];
  private readonly made = new Map<number, Page>();
  private chosen = 0;

  constructor(entries: readonly RouteEntry[], parent: Page, tabs: readonly RouteValue[]) {
    super(entries, parent);
    this.tabs = tabs.map((tab) => this.within(tab));
  }

  get pages(): readonly Page[] {
    return [...this.made.values()];
  }

  get top(): Page | undefined {
    return this.made.get(this.chosen);
  }

  get activeIndex(): number {
    return this.chosen;
  }

  setActiveIndex(index: number): Promise<void> {
    return this.inTurn(async () => {
      await this.select(index);
    });
  }

  async open(value: RouteValue): Promise<Page | null> {
    await this.goTo(value);
    return this.top ?? null;
  }

  /** A route that is none of the tabs leaves the chosen one as it is. */
  async goTo(value: RouteValue): Promise<void> {
    const { name, children } = this.within(value);
    const index = this.tabs.findIndex((tab) => tab.name === name);
    const page = await this.select(index === -1 ? this.chosen : index);
    if (index !== -1) for (const child of children) await page.inner?.goTo(child);
  }

  /** For navigations whose turn has come. There, `setActiveIndex` would wait for itself (deadlock). */
  async select(index: number): Promise<Page> {
    let page = this.made.get(index);
    if (page === undefined) {
      const tab = this.tabs[index] as RouteValue;
      const entry = entryOf(this.entries, tab);
      await this.root.loadPage(entry.page);
      page = await build(this, entry, tab);
      this.made.set(index, page);
      this.root.observer?.didInitTabRoute(page.name);
    } else if (index !== this.chosen) {
      this.root.observer?.didChangeTabRoute(page.name);
    }
    this.chosen = index;
    this.changed();
    return page;
  }
}

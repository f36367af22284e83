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

/** Pages on top of each other. Every operation ends once its pages are shown; those that push, once theirs is left. */
export class StackRouter extends BaseRouter {
  private stack: readonly Page[] = [];
  /** How many things cover all pages now. The phone's back button does nothing meanwhile. */
  covers = 0;
  /** The names of pages that were asked for and are not there yet. */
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

  /** Opens a page and answers with what it is popped with. A second tap, made before the page is there, opens none. */
  async push<R>(value: RouteValue<R>): Promise<R | undefined> {
    const { name } = value;
    if (this.awaited.has(name)) return undefined;
    this.awaited.add(name);
    const opening = this.inTurn(() => {
      const { router, value: located } = this.locate(value);
      return router.open(located);
    });
    const page = await opening.finally(() => this.awaited.delete(name));
    return page?.popped as Promise<R | undefined>;
  }

  /** Does nothing while the route is shown. */
  async pushIfNotOpened<R>(value: RouteValue<R>): Promise<R | undefined> {
    return this.isRouteActive(value.name) ? undefined : this.push(value);
  }

  async replace(value: RouteValue): Promise<void> {
    const { top } = this;
    const page = await this.swapTop(value);
    if (page !== null) this.root.observer?.didReplace(page.name, top?.name ?? '');
  }

  replaceAll(values: readonly [RouteValue, ...RouteValue[]]): Promise<void> {
    return this.inTurn(() => this.startOver(values));
  }

  /** Pops the top page with a result and pushes another, in one step. */
  async popAndPush<R>(value: RouteValue<R>, result?: unknown): Promise<R | undefined> {
    const page = await this.swapTop(value, result);
    return page?.popped as Promise<R | undefined>;
  }

  /** Leaves the top page, or the flow that it is the only page of. */
  pop(result?: unknown): Promise<void> {
    return this.inTurn(async () => this.leaveTop(result));
  }

  /** Like `pop`, unless the page has something of its own to do first. */
  async maybePop(result?: unknown): Promise<void> {
    const handler = this.top?.backHandlers.at(-1);
    if (handler !== undefined) handler();
    else await this.pop(result);
  }

  /** Leaves pages until one of the given name is on top, or one page is left. */
  popUntil(isWanted: (name: string) => boolean): Promise<void> {
    return this.inTurn(async () => {
      const wanted = this.stack.findLastIndex(({ name }) => isWanted(name));
      this.show(this.stack.slice(0, Math.max(wanted, 0) + 1));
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

  /** Opens the page at a path in place of all others, for those who know no routes. */
  replaceAllNamed(path: string): Promise<void> {
    const entry = this.entries.find((candidate) => pathOf(candidate) === path);
    if (entry === undefined) throw new Error(`No page has the path ${path}`);
    return this.replaceAll([routeTo(entry.page)]);
  }

  /** The phone's back button. False when there is nothing left to go back to. */
  back(): boolean {
    if (this.covers > 0) return true;
    const { shown } = this;
    const covered = shown.findIndex(({ isCovered }) => isCovered);
    const usable = covered === -1 ? shown : shown.slice(0, covered + 1);
    for (const page of [...usable].reverse()) {
      const handler = page.backHandlers.at(-1);
      if (handler !== undefined) {
        handler();
        return true;
      }
      if (page.router instanceof StackRouter && page.router.stack.length > 1) {
        void page.router.pop();
        return true;
      }
    }
    // Whoever goes back before a page has loaded does not mean to leave the app.
    return this.underWay > 0;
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
    this.show(this.stack.slice(0, index + 1));
    for (const child of value.children) await this.top?.inner?.goTo(child);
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

  private swapTop(value: RouteValue, result?: unknown): Promise<Page | null> {
    return this.inTurn(async () => {
      const { router, value: located } = this.locate(value);
      if (!(router instanceof StackRouter)) return router.open(located);
      const page = await router.make(located);
      if (page === null) return null;
      router.show([...router.stack.slice(0, -1), page], result);
      return page;
    });
  }

  private async startOver(values: readonly [RouteValue, ...RouteValue[]]): Promise<void> {
    const { router } = this.locate(values[0]);
    if (!(router instanceof StackRouter)) throw new Error(`${values[0].name} cannot start a stack`);
    const pages: Page[] = [];
    for (const value of values) {
      const page = await router.make(router.within(value));
      if (page === null) return;
      pages.push(page);
    }
    router.show(pages);
  }

  private leaveTop(result: unknown): void {
    const outer = this.parent?.router;
    if (this.stack.length > 1) this.show(this.stack.slice(0, -1), result);
    else if (outer instanceof StackRouter) outer.leaveTop(result);
  }

  /** Shows these pages alone. Those that go were popped with the result. */
  private show(pages: readonly Page[], result?: unknown): void {
    const left = this.stack.filter((page) => !pages.includes(page));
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

  /** Without a turn of its own, for navigations that have theirs. */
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

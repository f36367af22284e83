import { BehaviorSubject, debounceTime, filter, firstValueFrom, Subject } from 'rxjs';
import { Turns } from '../turns';
import type { Page } from './page';
import { type PageDefinition, type RouteEntry, type RouteValue, routeTo } from './route';

/** The entry of the named page, after those of the pages that it opens in. Empty if there is none. */
function chainTo(entries: readonly RouteEntry[], name: string): readonly RouteEntry[] {
  const own = entries.find(({ page }) => page.name === name);
  if (own !== undefined) return [own];
  for (const entry of entries) {
    const below = chainTo(entry.children ?? [], name);
    if (below.length > 0) return [entry, ...below];
  }
  return [];
}

/** Is told which page replaces another, and which tab is shown. */
export interface RouterObserver {
  didReplace(shown: string, replaced: string): void;
  didInitTabRoute(tab: string): void;
  didChangeTabRoute(tab: string): void;
}

/** How long a page or a sheet takes to come or go, in milliseconds. */
export const MOVING = 300;

/** How long the page with a result may take to open, in milliseconds. */
const RESULT_OPENING = 1000;

/** Waits until the user waits for no result. A page that opened earlier would be closed by it, or hide it. */
export async function untilNoneAwaited({ awaitedResults }: Pick<BaseRouter, 'awaitedResults'>): Promise<void> {
  const counts = awaitedResults.pipe(debounceTime(RESULT_OPENING));
  await firstValueFrom(counts.pipe(filter((count) => count === 0)));
}

/** What `StackRouter` and `TabsRouter` have in common. */
export abstract class BaseRouter {
  /** Emits after every change of the pages. */
  readonly changes = new Subject<void>();
  /** Grows with every change. */
  version = 0;
  abstract readonly pages: readonly Page[];
  /** The page that is shown. */
  abstract readonly top: Page | undefined;
  /** Set on the outermost router, for all of them. */
  observer: RouterObserver | null = null;
  private readonly turns = new Turns();
  /** Navigations that have not ended yet. */
  protected underWay = 0;
  /** Emits when a page or a sheet of any router begins to come or go, on the outermost router. */
  readonly moves = new Subject<void>();
  /** How many things cover all pages now, on the outermost router. The phone's back button does nothing meanwhile. */
  readonly covers = new BehaviorSubject(0);
  /** How many results the page that is shown waits for, on the outermost router. */
  readonly awaitedResults = new BehaviorSubject(0);
  private movedAt = Number.NEGATIVE_INFINITY;
  /** Emits after every change of any router's pages, on the outermost router. */
  private readonly allChanges = new Subject<void>();

  constructor(
    readonly entries: readonly RouteEntry[],
    readonly parent: Page | null,
  ) {}

  /** Shows the route in this router: on top of a stack, or as the chosen tab. */
  abstract open(value: RouteValue): Promise<Page | null>;
  /** Returns to the route where it is open already, and opens it otherwise. */
  abstract goTo(value: RouteValue): Promise<void>;

  /** Loads the code of a page before it opens. The outermost router does so for all. */
  loadPage(page: PageDefinition): Promise<void> {
    return page.load();
  }

  /** This router and those around it, from the inside out. */
  get outwards(): readonly BaseRouter[] {
    return [this, ...(this.parent?.router.outwards ?? [])];
  }

  get root(): BaseRouter {
    return this.parent?.router.root ?? this;
  }

  /** The pages shown now, from the outermost to the innermost. */
  get shown(): readonly Page[] {
    const pages: Page[] = [];
    for (let page = this.root.top; page !== undefined; page = page.inner?.top) pages.push(page);
    return pages;
  }

  /**
   * Blocks taps while a page or a sheet comes or goes, and until quick tapping pauses: the second of a double tap would
   * hit what has just come.
   */
  blockTaps(): void {
    const { root } = this;
    root.movedAt = performance.now();
    root.moves.next();
  }

  get isMoving(): boolean {
    return performance.now() < this.root.movedAt + MOVING;
  }

  /** Waits for the navigations under way, and then until the page that is shown after them is left or covered. */
  async pageLeft(): Promise<void> {
    const { root } = this;
    await root.turns.take(async () => {});
    const page = root.shown.at(-1);
    await firstValueFrom(root.allChanges.pipe(filter(() => root.shown.at(-1) !== page)));
  }

  isRouteActive(name: string): boolean {
    return this.shown.some((page) => page.name === name);
  }

  /** The router that can show a route, looking from here outwards, and the route as it opens there. */
  protected locate(value: RouteValue): { router: BaseRouter; value: RouteValue } {
    const { outwards } = this;
    const router =
      outwards.find(({ entries }) => entries.some(({ page }) => page.name === value.name)) ??
      outwards.find(({ entries }) => chainTo(entries, value.name).length > 0);
    if (router === undefined) throw new Error(`${value.name} is not in the route table`);
    return { router, value: router.within(value) };
  }

  /** Wraps a route in the routes of the pages that it opens in. */
  protected within(value: RouteValue): RouteValue {
    const parents = chainTo(this.entries, value.name).slice(0, -1);
    return parents.reduceRight<RouteValue>((inner, { page }) => routeTo(page, [inner]), value);
  }

  protected changed(): void {
    this.version++;
    this.changes.next();
    this.root.allChanges.next();
  }

  /** One navigation after the other: pages take time to load, and in a race the older one could end up on top. */
  protected inTurn<T>(step: () => Promise<T>): Promise<T> {
    const { root } = this;
    root.underWay++;
    return root.turns.take(step).finally(() => root.underWay--);
  }
}

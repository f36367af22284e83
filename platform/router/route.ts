import type { ComponentType } from 'react';

/** What a page is told when it opens. It stays in memory: it may hold passwords and codes. */
export type RouteArgs = object;

/** The typed handle by which screens ask for a page: `router.push(EnterPasswordRoute({ phone, otpCode }))`. */
export interface RouteValue<Result = unknown> {
  readonly name: string;
  readonly args: RouteArgs;
  /** Pages to open inside this one at once. */
  readonly children: readonly RouteValue[];
  readonly page: PageDefinition;
  /** Only tells the compiler what the page is popped with. */
  readonly result?: Result;
}

/** One page and the way to its screen, whose code is loaded when the page first opens. */
export class PageDefinition {
  private loading: Promise<void> | undefined;
  private loaded: ComponentType | undefined;

  constructor(
    readonly name: string,
    private readonly loadScreen: () => Promise<ComponentType<never>>,
  ) {}

  get screen(): ComponentType {
    if (this.loaded === undefined) throw new Error(`${this.name} was shown before it was loaded`);
    return this.loaded;
  }

  load(): Promise<void> {
    this.loading ??= this.loadScreen().then(
      (screen) => {
        this.loaded = screen as ComponentType;
      },
      (error) => {
        this.loading = undefined;
        throw error;
      },
    );
    return this.loading;
  }
}

/** Asks for a page without a check of its arguments. Screens call the page's own route, which has their type. */
export function routeTo<Result = unknown>(
  page: PageDefinition,
  children: readonly RouteValue[] = [],
  args: RouteArgs = {},
): RouteValue<Result> {
  return { name: page.name, args, children, page };
}

/** Is asked before every navigation to an entry that has it in its `guards`. */
export interface RouteGuard {
  /**
   * Null lets the navigation continue; otherwise these pages replace the whole stack. Must not navigate itself: that
   * would wait until this navigation has ended (deadlock).
   */
  onNavigation(): Promise<readonly [RouteValue, ...RouteValue[]] | null>;
}

/** One line of the route table. */
export interface RouteEntry {
  readonly page: PageDefinition;
  /** Only where it isn't the route's name in kebab case. */
  readonly path?: string;
  readonly guards?: readonly RouteGuard[];
  /** Pages that open inside this one, in a router of their own. */
  readonly children?: readonly RouteEntry[];
  /** Shows these of the children as tabs, in this order. */
  readonly tabs?: () => readonly RouteValue[];
  /** Pages that open later, such as by a late answer, go under it. */
  readonly staysOnTop?: boolean;
  /** Opens by default inside its parent. */
  readonly initial?: boolean;
  /** Opens outside its parent as well. */
  readonly opensAlone?: boolean;
}

type Given<Args extends RouteArgs> = Partial<Args> extends Args ? [args?: Args] : [args: Args];

export interface RouteKind<Args extends RouteArgs = RouteArgs, Result = unknown> extends RouteEntry {
  (...given: Given<Args>): RouteValue<Result>;
  /** The same route with pages to open inside it. */
  with(children: readonly RouteValue[], ...given: Given<Args>): RouteValue<Result>;
}

/**
 * Declares a route: its name, what its screen takes, what it is popped with, and its line in the route table.
 *
 *     export const OtpRoute = route<OtpRouteArgs, boolean>('OtpRoute', async () => (await import('…')).OtpScreen);
 */
export function route<Args extends RouteArgs = Record<never, never>, Result = void>(
  name: string,
  loadScreen: () => Promise<ComponentType<Args>>,
  place: Omit<RouteEntry, 'page'> = {},
): RouteKind<Args, Result> {
  const page = new PageDefinition(name, loadScreen as () => Promise<ComponentType<never>>);
  return Object.assign((...[args]: Given<Args>) => routeTo<Result>(page, [], args), {
    ...place,
    page,
    with: (children: readonly RouteValue[], ...[args]: Given<Args>) => routeTo<Result>(page, children, args),
  });
}

/** `OpenAccountV2Route` → "/open-account-v2-route" */
export function pathOf({ path, page }: RouteEntry): string {
  return path ?? `/${page.name.replace(/(.+?)([A-Z])/g, '$1-$2').toLowerCase()}`;
}

import { beforeEach, expect, it, vi } from 'vitest';
import { settle } from '~/platform/testing/settle';
import type { BaseRouter } from './base_router';
import type { Page } from './page';
import { PageRouter } from './page_router';
import { pathOf, type RouteGuard, type RouteKind, route } from './route';
import { StackRouter, type TabsRouter } from './routers';

const screen = async () => () => null;
const Launch = route('LaunchAppRoute', screen);
const Code = route<{ phone: string }, boolean>('CodeRoute', screen);
const Lock = route('LockRoute', screen);
const Details = route('DetailsV2Route', screen);
const Shell = route('ShellRoute', screen);
const Home = route('HomeRoute', screen);
const ProfileFrame = route('ProfileFrameRoute', screen);
const Profile = route('ProfileRoute', screen);
const Flow = route('FlowRoute', screen);
const FlowStart = route('FlowStartRoute', screen);
const FlowCode = route('FlowCodeRoute', screen);

let isSignedIn: boolean;
let router: StackRouter;

function names(of: BaseRouter): string[] {
  return of.pages.map((page) => (page.inner === null ? page.name : `${page.name}(${names(page.inner)})`));
}

const entry = ({ page }: Pick<RouteKind, 'page'>) => ({ page });

beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['performance'] });
  isSignedIn = true;
  const guards: RouteGuard[] = [{ onNavigation: async () => (isSignedIn ? null : [Launch()]) }];
  router = new StackRouter([
    entry(Launch),
    entry(Code),
    { ...entry(Lock), staysOnTop: true },
    { ...entry(Details), guards },
    {
      ...entry(Shell),
      guards,
      children: [entry(Home), { ...entry(ProfileFrame), children: [entry(Profile)] }],
      tabs: () => [Home(), Profile()],
    },
    { ...entry(Flow), children: [{ ...entry(FlowStart), initial: true }, entry(FlowCode)] },
  ]);
  await router.replaceAll([Launch()]);
});

/** `push` answers when the page is popped; this when it is shown. */
async function pushed(
  from: StackRouter,
  ...[value]: Parameters<StackRouter['push']>
): Promise<{ result: Promise<unknown> }> {
  const result = from.push(value);
  await settle();
  return { result };
}

it('answers a push with what the page is popped with', async () => {
  const { result } = await pushed(router, Code({ phone: '+374' }));
  expect(names(router)).toEqual(['LaunchAppRoute', 'CodeRoute']);
  await router.pop(true);
  expect(await result).toBe(true);
  expect(names(router)).toEqual(['LaunchAppRoute']);
});

it('opens one page for two quick taps', async () => {
  void router.push(Code({ phone: '' }));
  expect(await router.push(Code({ phone: '' }))).toBeUndefined();
  await router.navigate(Launch());
  await pushed(router, Code({ phone: '' }));
  expect(names(router)).toEqual(['LaunchAppRoute', 'CodeRoute']);
});

/** Keeps the code of a page away until the test lets it load. */
function holdBack({ page }: Pick<RouteKind, 'page'>): () => void {
  let load = () => {};
  const loading = new Promise<void>((resolve) => (load = resolve));
  vi.spyOn(router, 'loadPage').mockImplementation((asked) => (asked === page ? loading : asked.load()));
  return load;
}

it('keeps the order of calls, however long their pages take to load', async () => {
  const load = holdBack(Details);
  void router.replaceAll([Details()]);
  void router.push(Code({ phone: '' }));
  const left = router.pop();
  await settle();
  expect(names(router)).toEqual(['LaunchAppRoute']);
  load();
  await left;
  expect(names(router)).toEqual(['DetailsV2Route']);
});

/** The router as the page has it that is on top now. */
const fromTop = () => new PageRouter(router, router.top as Page);

it('ends or replaces the page that asks for it, whatever lies on top, and once', async () => {
  await pushed(router, Flow());
  const flow = fromTop();
  await pushed(router, Code({ phone: '' }));
  void flow.pop();
  await flow.pop();
  expect(names(router)).toEqual(['LaunchAppRoute', 'CodeRoute']);
  const code = fromTop();
  await pushed(router, Flow());
  void code.replace(Details());
  await code.replace(Details());
  expect(names(router)).toEqual(['LaunchAppRoute', 'DetailsV2Route', 'FlowRoute(FlowStartRoute)']);
});

it('shows the PIN lock at once, and keeps it on top until it ends itself or the client has signed out', async () => {
  await pushed(router, Code({ phone: '' }));
  const code = fromTop();
  const load = holdBack(Flow);
  void router.push(Flow());
  const { result } = await pushed(router, Lock());
  expect(names(router)).toEqual(['LaunchAppRoute', 'CodeRoute', 'LockRoute']);
  await fromTop().pop(true);
  expect([await result, names(router)]).toEqual([true, ['LaunchAppRoute', 'CodeRoute']]);
  await pushed(router, Lock());
  const lock = fromTop();
  load();
  await settle();
  expect(names(router).slice(2)).toEqual(['FlowRoute(FlowStartRoute)', 'LockRoute']);
  vi.advanceTimersByTime(300);
  expect(router.back()).toBe(false);
  await router.pop();
  await router.popUntilRoot();
  await code.replaceAll([Details()]);
  await router.navigate(Launch());
  expect(names(router)).toEqual(['DetailsV2Route', 'LaunchAppRoute', 'LockRoute']);
  await lock.pop();
  expect(names(router)).toEqual(['DetailsV2Route', 'LaunchAppRoute']);

  await pushed(router, Lock());
  isSignedIn = false;
  await router.navigate(Shell());
  expect(names(router)).toEqual(['LaunchAppRoute']);
});

it('lets a guard show other pages instead', async () => {
  isSignedIn = false;
  await pushed(router, Code({ phone: '' }));
  const { result } = await pushed(router, Details());
  expect(await result).toBeUndefined();
  expect(names(router)).toEqual(['LaunchAppRoute']);
});

it('replaces, and returns to what is open', async () => {
  await pushed(router, Code({ phone: '' }));
  const { result } = await pushed(router, Details());
  void router.popAndPush(Flow(), 'done');
  expect(await result).toBe('done');
  await router.replace(Details());
  expect(names(router)).toEqual(['LaunchAppRoute', 'CodeRoute', 'DetailsV2Route']);
  await router.navigate(Code({ phone: '' }));
  expect(names(router)).toEqual(['LaunchAppRoute', 'CodeRoute']);
  await router.navigate(Details());
  await router.popUntil((name) => name === 'LaunchAppRoute');
  expect(names(router)).toEqual(['LaunchAppRoute']);
});

it('stacks a flow in a router of its own, and leaves it with its last page', async () => {
  const { result } = await pushed(router, Flow());
  const flow = router.top?.inner as StackRouter;
  await pushed(flow, FlowCode());
  expect(names(router)).toEqual(['LaunchAppRoute', 'FlowRoute(FlowStartRoute,FlowCodeRoute)']);
  await pushed(flow, Details());
  expect(names(router)).toHaveLength(3);
  await router.pop();
  await flow.pop();
  await flow.pop('signed');
  expect(await result).toBe('signed');
  expect(names(router)).toEqual(['LaunchAppRoute']);
});

it('opens a page inside the parents that it needs', async () => {
  await pushed(router, FlowCode());
  expect(names(router)).toEqual(['LaunchAppRoute', 'FlowRoute(FlowCodeRoute)']);
});

it('makes a tab when it is first chosen, and keeps it', async () => {
  await router.replaceAll([Shell()]);
  const tabs = router.top?.inner as TabsRouter;
  expect(names(router)).toEqual(['ShellRoute(HomeRoute)']);
  await tabs.setActiveIndex(1);
  const profile = tabs.top;
  await tabs.setActiveIndex(0);
  expect(router.isRouteActive('ProfileRoute')).toBe(false);
  await pushed(router, Details());
  await router.navigate(Shell.with([Profile()]));
  expect(tabs.top).toBe(profile);
  expect(router.isRouteActive('ProfileRoute')).toBe(true);
  expect(names(router)).toEqual(['ShellRoute(HomeRoute,ProfileFrameRoute(ProfileRoute))']);
});

it('handles the back button in the page that is shown, then in the innermost stack', async () => {
  await pushed(router, Flow());
  await pushed(router.top?.inner as StackRouter, FlowCode());
  const closed: string[] = [];
  const handlers = router.shown.at(-1)?.backHandlers;
  handlers?.push(() => {
    closed.push('sheet');
    handlers.pop();
    router.blockTaps();
  });
  const backs: boolean[] = [];
  for (let press = 0; press < 4; press++) {
    vi.advanceTimersByTime(300);
    backs.push(router.back());
    // The second of two quick presses.
    router.back();
    await settle();
  }
  expect(closed).toEqual(['sheet']);
  expect(backs).toEqual([true, true, true, false]);
  expect(names(router)).toEqual(['LaunchAppRoute']);
});

it('waits for navigations under way, and then until the page is left or covered', async () => {
  await router.replaceAll([Shell()]);
  const shell = router.top as Page;
  await pushed(router, Details());
  void router.pop();
  const left = vi.fn();
  void router.pageLeft().then(left);
  await settle();
  await pushed(router, Lock());
  expect(left).toHaveBeenCalledTimes(1);
  void router.top?.router.pageLeft().then(left);
  await new PageRouter(router, router.top as Page).pop();
  void router.pageLeft().then(left);
  await (shell.inner as TabsRouter).setActiveIndex(1);
  await settle();
  expect(left).toHaveBeenCalledTimes(3);
});

it('derives paths from names', () => {
  expect([entry(Details), { ...entry(Launch), path: '/launch' }].map(pathOf)).toEqual(['/details-v2-route', '/launch']);
});

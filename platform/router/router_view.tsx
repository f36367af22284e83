import { createContext, memo, useContext, useEffect, useEffectEvent, useLayoutEffect, useMemo, useRef } from 'react';
import { lifecycleChanges } from '../lifecycle';
import { useLatest } from '../use_latest';
import type { BaseRouter } from './base_router';
import { useLostFocus, usePageFocus } from './focus';
import { GlobalNavigator } from './global_navigator';
import { WithModals } from './modals_view';
import type { BackHandler, Page } from './page';
import { PageBoundary } from './page_boundary';
import { PageRouter } from './page_router';
import styles from './router_view.module.css';
import { StackRouter, TabsRouter } from './routers';
import { Shield } from './shield';

const CurrentPage = createContext<Page | null>(null);
const IsShown = createContext(true);

function useVersion(router: BaseRouter): void {
  useLatest(router.changes, () => router.version);
}

interface PageViewProps {
  page: Page;
  isShown: boolean;
  isCovered: boolean;
}

const PageView = memo(function PageView({ page, isShown, isCovered }: PageViewProps) {
  const Screen = page.entry.page.screen;
  const isOuterShown = useContext(IsShown);
  const view = useRef<HTMLDivElement>(null);
  usePageFocus(view, isShown && !isCovered);
  return (
    <CurrentPage value={page}>
      <IsShown value={isOuterShown && isShown}>
        <section
          ref={view}
          className={`${styles.page} ${page.entry.staysOnTop ? '' : styles.sliding}`}
          tabIndex={-1}
          inert={!isShown}
        >
          <PageBoundary>
            <WithModals page={page}>
              <Screen {...page.value.args} />
            </WithModals>
          </PageBoundary>
        </section>
      </IsShown>
    </CurrentPage>
  );
});

/** Shows a router's pages. Those below the top one, and the other tabs, stay mounted. */
function Pages({ router, isCovered = false }: { router: BaseRouter; isCovered?: boolean }) {
  useVersion(router);
  return (
    <div className={router instanceof TabsRouter ? styles.tabs : styles.stack} inert={isCovered}>
      {router.pages.map((page) => (
        <PageView key={page.key} page={page} isShown={page === router.top} isCovered={isCovered} />
      ))}
    </div>
  );
}

/** Shows the outermost router. */
export function RouterView({ router }: { router: StackRouter }) {
  useLayoutEffect(() => {
    GlobalNavigator.router = router;
    return () => {
      GlobalNavigator.router = null;
    };
  }, [router]);
  useLostFocus();
  // What covers all pages (`useCover`) keeps taps off them; `inert` keeps off the keyboard and screen readers.
  const isCovered = useLatest(router.covers, () => router.covers.value > 0);
  return (
    <>
      <Pages router={router} isCovered={isCovered} />
      <Shield router={router} />
    </>
  );
}

/** Where a flow or a tabbed page shows the pages inside it. */
export function Outlet() {
  const inner = usePage().inner;
  if (inner === null) throw new Error('This page has no pages inside it');
  return <Pages router={inner} />;
}

function usePage(): Page {
  const page = useContext(CurrentPage);
  if (page === null) throw new Error('This is shown outside the pages');
  return page;
}

function routerOf(page: Page): PageRouter {
  const { router } = page;
  return router instanceof StackRouter ? new PageRouter(router, page) : routerOf(router.parent as Page);
}

/** The router of the innermost stack that holds this screen. Its `pop` and `replace` end this screen's page. */
export function useRouter(): PageRouter {
  const page = usePage();
  return useMemo(() => routerOf(page), [page]);
}

/** The tabs that this screen shows, or stands in. */
export function useTabs(): TabsRouter {
  const { inner, router } = usePage();
  const tabs = [inner, ...router.outwards].find((around) => around instanceof TabsRouter);
  if (tabs === undefined) throw new Error('There are no tabs here');
  useVersion(tabs);
  return tabs;
}

/** Whether this page is shown, and not below another one or in another tab. Hidden pages need no new data. */
export function useIsShown(): boolean {
  return useContext(IsShown);
}

/** Whether the user can look at this page: it is shown, the app is on the screen, and nothing covers all pages. */
export function useIsInSight(): boolean {
  const isShown = useIsShown();
  const { covers } = usePage().router.root;
  const isCovered = useLatest(covers, () => covers.value > 0);
  const isAppShown = useLatest(lifecycleChanges, () => !document.hidden);
  return isShown && isAppShown && !isCovered;
}

/** While this is called with true, something covers all pages: they take no focus, and ignore the back button. */
export function useCover(isCovering: boolean): void {
  useEffect(() => {
    const { router } = GlobalNavigator;
    if (!isCovering || router === null) return;
    const count = (change: number) => router.covers.next(router.covers.value + change);
    count(1);
    return () => count(-1);
  }, [isCovering]);
}

/** Calls the handler when the user goes back, instead of leaving the page. With null, they leave it. */
export function useBack(handler: BackHandler | null): void {
  const { backHandlers } = usePage();
  const goBack = useEffectEvent(() => handler?.());
  // Registered only once: if each render did so, it would take the back button from a sheet that has opened since.
  const isHandled = handler !== null;
  useEffect(() => {
    if (!isHandled) return;
    const handle = () => goBack();
    backHandlers.push(handle);
    return () => void backHandlers.splice(backHandlers.indexOf(handle), 1);
  }, [backHandlers, isHandled]);
}

/** While this is called with true, no tapped notification covers the page: the user would miss how an operation ends. */
export function useAwaited(isAwaited: boolean): void {
  const { awaitedResults } = usePage().router.root;
  const isCounted = useIsShown() && isAwaited;
  useEffect(() => {
    if (!isCounted) return;
    awaitedResults.next(awaitedResults.value + 1);
    return () => awaitedResults.next(awaitedResults.value - 1);
  }, [awaitedResults, isCounted]);
}

const stay = () => {};

/** Keeps the user on the page, such as during an operation whose result they would otherwise miss. */
export function useStay(isNeeded: boolean): void {
  useBack(isNeeded ? stay : null);
  useAwaited(isNeeded);
}

import type { Browser, BrowserContext, Page } from 'playwright-core';
import type { InlineConfig } from 'vite';
import { afterAll, afterEach, beforeAll, expect } from 'vitest';
import type { RouteEntry } from '~/platform/router/route';
import type { AppRouter } from '~/trading_app/navigation/app_router';
import { launchBrowser, serveBuild } from './browser';
import { growOld } from './oldest_web_view';

const PHONE = { viewport: { width: 390, height: 844 }, hasTouch: true, locale: 'en-GB' };

let server: Awaited<ReturnType<typeof serveBuild>>;
let browser: Browser;
let phone: BrowserContext | undefined;
/** What went wrong on the page. A flow that provokes an error takes it out. */
export const pageErrors: string[] = [];

/** Serves the built app with its sandbox, for the flows of one file. A flow fails when its page reports an error. */
export function serveApp(config: InlineConfig = {}): void {
  beforeAll(async () => {
    server = await serveBuild(config);
    browser = await launchBrowser();
  });
  afterEach(async () => {
    await phone?.close();
    phone = undefined;
    expect(pageErrors.splice(0)).toEqual([]);
  });
  afterAll(async () => {
    await browser?.close();
    await server?.close();
  });
}

/** A tap on a page that has just come goes unheard. Flows are quicker than any finger, and wait for the shield. */
export function waitForShield(page: Page): Promise<void> {
  return page.addLocatorHandler(page.locator('[class*=shield]'), async () => {});
}

/** The app on a phone that has never seen it. */
export async function openApp(): Promise<Page> {
  phone = await browser.newContext(PHONE);
  await phone.addInitScript(() => {
    addEventListener('securitypolicyviolation', ({ violatedDirective, blockedURI, sample }) => {
      throw new Error(`The content policy's ${violatedDirective} forbids ${blockedURI} ${sample}`);
    });
  });
  const page = await phone.newPage();
  page.on('pageerror', ({ message }) => pageErrors.push(message));
  await waitForShield(page);
  await growOld(page);
  await page.goto(server.url);
  return page;
}

/** Calls a backend as the app does, through its own server. */
export async function callBackend(
  method: string,
  url: string,
  body: unknown = null,
  app = server.url,
): Promise<{ status: number; data: unknown }> {
  const head = JSON.stringify({ method, url, headers: { 'content-type': 'application/json' } });
  const response = await fetch(`${app}relay`, { method: 'POST', body: `${head}\n${JSON.stringify(body)}` });
  const [, answer = '', data = ''] = (await response.text()).split('\n');
  return { ...(JSON.parse(answer) as { status: number }), data: data === '' ? null : JSON.parse(data) };
}

interface Drawn {
  readonly child: Drawn;
  readonly memoizedProps: { readonly router?: AppRouter } | null;
}

/** Opens a page to which nothing in the app leads. React keeps the router with what it has drawn. */
export async function openRoute(page: Page, name: string): Promise<void> {
  await page.evaluate((wanted) => {
    const kept = Object.entries(document.getElementById('pages') as object);
    let drawn = kept.find(([key]) => key.startsWith('__reactContainer'))?.[1].stateNode.current as Drawn;
    while (!drawn.memoizedProps?.router) drawn = drawn.child;
    const { router } = drawn.memoizedProps;
    const entry = router.entries.find(({ page: { name } }) => name === wanted) as RouteEntry;
    void router.push({ name: wanted, args: {}, children: [], page: entry.page });
  }, name);
}

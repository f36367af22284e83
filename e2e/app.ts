import type { Browser, BrowserContext, BrowserContextOptions, Page, ViewportSize } from 'playwright-core';
import type { InlineConfig } from 'vite';
import { afterAll, afterEach, beforeAll, expect } from 'vitest';
import type { RouteEntry } from '~/platform/router/route';
import type { Trouble } from '~/sandbox/trouble';
import type { AppRouter } from '~/trading_app/navigation/app_router';
import { launchOldest, serveBuild } from './browser';

/** Width and height in CSS pixels, and how many pixels of the screen each has: often no whole number, as on phones. */
const PHONES = ['390x844@1', '412x915@2.625', '360x640@3', '393x873@2.75', '384x854@2.8125', '320x569@1.5'];

let server: Awaited<ReturnType<typeof serveBuild>>;
let browser: Browser;
let phone: BrowserContext | undefined;
/** The errors that the page has reported. A flow that provokes one removes it from here. */
export const pageErrors: string[] = [];

/** Serves the built app with its sandbox, for the flows of one file. A flow fails when its page reports an error. */
export function serveApp(config: InlineConfig = {}, launch = launchOldest): void {
  beforeAll(async () => {
    server = await serveBuild(config);
    browser = await launch();
  });
  afterEach(async () => {
    await phone?.close();
    phone = undefined;
    await slowBroker(0);
    expect(pageErrors.splice(0)).toEqual([]);
  });
  afterAll(async () => {
    await browser?.close();
    await server?.close();
  });
}

/** Has every click wait for the `Shield`, which ignores taps while a page opens. */
export function waitForShield(page: Page): Promise<void> {
  return page.addLocatorHandler(page.locator('[class*=shield]'), async () => {});
}

/** Chosen by the flow's name, so that a failure repeats, or named in PHONE for all flows. */
function phoneFor(flow = ''): BrowserContextOptions {
  const sum = [...flow].reduce((total, letter) => total + letter.charCodeAt(0), 0);
  const phone = process.env.PHONE ?? PHONES[sum % PHONES.length] ?? '';
  const [width = 0, height = 0, deviceScaleFactor = 1] = phone.split(/[x@]/).map(Number);
  return { viewport: { width, height }, deviceScaleFactor, isMobile: true, hasTouch: true, locale: 'en-GB' };
}

/** Opens the app on a phone that has nothing stored. */
export async function openApp(): Promise<Page> {
  phone = await browser.newContext(phoneFor(expect.getState().currentTestName));
  await phone.addInitScript(() => {
    addEventListener('securitypolicyviolation', ({ violatedDirective, blockedURI, sample }) => {
      throw new Error(`The content policy's ${violatedDirective} forbids ${blockedURI} ${sample}`);
    });
  });
  const page = await phone.newPage();
  page.on('pageerror', ({ message }) => pageErrors.push(message));
  await waitForShield(page);
  await page.goto(server.url);
  return page;
}

/** The size of the phone on which the flow runs. */
export function sizeOf(page: Page): ViewportSize {
  return page.viewportSize() as ViewportSize;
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

const SANDBOX = 'https://sandbox.velkor.example';

/** What the sandbox has recorded: movements of money, or what clients have ordered, answered and signed. */
export async function recorded(what: 'transactions' | 'decisions'): Promise<string[]> {
  const { data } = await callBackend('GET', `${SANDBOX}/${what}`);
  return data as string[];
}

/** Has the sandbox spoil the next answers that match. */
export async function spoil(trouble: Trouble): Promise<void> {
  await callBackend('POST', `${SANDBOX}/trouble`, trouble);
}

/** Until the flow ends, the broker answers with data that is `lag` milliseconds old, and pushes changes as late. */
export async function slowBroker(lag = 1500): Promise<void> {
  await callBackend('POST', `${SANDBOX}/trouble`, { lag });
}

interface Drawn {
  readonly child: Drawn;
  readonly memoizedProps: { readonly router?: AppRouter } | null;
}

/** Opens a page that has no button in the app. The router is among the props that React keeps with the document. */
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

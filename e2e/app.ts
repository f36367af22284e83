import { type Browser, type BrowserContext, chromium, type Page } from 'playwright-core';
import { type PreviewServer, preview } from 'vite';
import { afterAll, beforeAll } from 'vitest';
import { findChromium } from '../scripts/chromium.js';

const PHONE = { width: 390, height: 844 };

let server: PreviewServer;
let browser: Browser;

/** Serves the built app with its sandbox, for the flows of one file. */
export function serveApp(): void {
  beforeAll(async () => {
    server = await preview({ preview: { port: 0 }, logLevel: 'error' });
    browser = await chromium.launch({ executablePath: findChromium() ?? '' });
  });
  afterAll(async () => {
    await browser?.close();
    await server?.close();
  });
}

function appUrl(): string {
  return server.resolvedUrls?.local[0] as string;
}

/** A phone that has never seen the app. Errors of the page fail the test. */
export async function newPhone(options: Parameters<Browser['newContext']>[0] = {}): Promise<{
  context: BrowserContext;
  page: Page;
  errors: string[];
}> {
  const context = await browser.newContext({ viewport: PHONE, hasTouch: true, locale: 'en-GB', ...options });
  const page = await context.newPage();
  const errors: string[] = [];
  page.on('pageerror', (error) => errors.push(error.message));
  await page.goto(appUrl());
  return { context, page, errors };
}

/** Calls a backend as the app does, through its own server. */
export async function callBackend(
  method: string,
  url: string,
  body: unknown = null,
  app = appUrl(),
): Promise<{ status: number; data: unknown }> {
  const head = JSON.stringify({ method, url, headers: { 'content-type': 'application/json' } });
  const response = await fetch(`${app}relay`, { method: 'POST', body: `${head}\n${JSON.stringify(body)}` });
  const [, answer = '', data = ''] = (await response.text()).split('\n');
  return { ...(JSON.parse(answer) as { status: number }), data: data === '' ? null : JSON.parse(data) };
}

import { gzipSync } from 'node:zlib';
import { type Browser, chromium } from 'playwright-core';
import { build, preview } from 'vite';
import { findChromium } from '../scripts/chromium.js';

const VISITS = 15;

interface Visit {
  readonly firstPaint: number;
  readonly scriptSize: number;
}

async function visit(browser: Browser, url: string): Promise<Visit> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  const scripts: Promise<Buffer>[] = [];
  page.on('response', (response) => {
    if (response.url().endsWith('.js')) scripts.push(response.body());
  });
  await page.goto(url, { waitUntil: 'networkidle' });
  const firstPaint = await page.evaluate(
    () => performance.getEntriesByName('first-contentful-paint')[0]?.startTime ?? Number.NaN,
  );
  const sizes = (await Promise.all(scripts)).map((script) => gzipSync(script).length);
  await context.close();
  return { firstPaint, scriptSize: sizes.reduce((sum, size) => sum + size, 0) };
}

function median(values: readonly number[]): number {
  return [...values].sort((a, b) => a - b)[values.length >> 1] as number;
}

/** First contentful paint against a bare React page, and the script that loads before the first screen. */
export async function firstScreen(): Promise<{ paint: number; scriptKilobytes: number }> {
  const bareFolder = 'node_modules/.bench';
  await build({
    configFile: false,
    root: 'bench/bare',
    build: { outDir: `../../${bareFolder}`, emptyOutDir: true },
    logLevel: 'error',
  });
  const app = await preview({ preview: { port: 0 }, logLevel: 'error' });
  const bare = await preview({
    configFile: false,
    build: { outDir: bareFolder },
    preview: { port: 0 },
    logLevel: 'error',
  });
  const browser = await chromium.launch({ executablePath: findChromium() ?? '' });
  const visits: { app: Visit; bare: Visit }[] = [];
  // Turn by turn, so that whatever else the machine does slows both.
  for (let turn = 0; turn < VISITS; turn++) {
    visits.push({
      app: await visit(browser, app.resolvedUrls?.local[0] as string),
      bare: await visit(browser, bare.resolvedUrls?.local[0] as string),
    });
  }
  await Promise.all([browser.close(), app.close(), bare.close()]);
  return {
    paint: median(visits.map((turn) => turn.app.firstPaint)) / median(visits.map((turn) => turn.bare.firstPaint)),
    scriptKilobytes: Math.max(...visits.map((turn) => turn.app.scriptSize)) / 1000,
  };
}

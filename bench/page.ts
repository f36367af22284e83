import { gzipSync } from 'node:zlib';
import type { Browser } from 'playwright-core';
import { build } from 'vite';
import { launchBrowser, serveBuild } from '../e2e/browser';
import { median } from './median';

const VISITS = 15;

interface Visit {
  readonly firstPaint: number;
  readonly scriptSize: number;
}

/** `screen` is what the first screen draws; scripts asked for after that load while the user looks. */
async function visit(browser: Browser, url: string, screen: string): Promise<Visit> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  await page.addInitScript((selector) => {
    new MutationObserver((_changes, observer) => {
      if (document.querySelector(selector) === null) return;
      performance.mark('screen');
      observer.disconnect();
    }).observe(document, { childList: true, subtree: true });
  }, screen);
  await page.goto(url, { waitUntil: 'networkidle' });
  const { firstPaint, scripts } = await page.evaluate(() => {
    const drawn = performance.getEntriesByName('screen')[0]?.startTime ?? Number.NaN;
    const requests = performance.getEntriesByType('resource').filter(({ name }) => name.endsWith('.js'));
    return {
      firstPaint: performance.getEntriesByName('first-contentful-paint')[0]?.startTime ?? Number.NaN,
      scripts: requests.filter(({ startTime }) => startTime < drawn).map(({ name }) => name),
    };
  });
  await context.close();
  const sizes = scripts.map(async (script) => gzipSync(await (await fetch(script)).text()).length);
  return { firstPaint, scriptSize: (await Promise.all(sizes)).reduce((sum, size) => sum + size, 0) };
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
  const app = await serveBuild();
  const bare = await serveBuild({ configFile: false, build: { outDir: bareFolder } });
  const browser = await launchBrowser();
  const visits: { app: Visit; bare: Visit }[] = [];
  // Turn by turn, so that whatever else the machine does slows both.
  for (let turn = 0; turn < VISITS; turn++) {
    visits.push({
      app: await visit(browser, app.url, 'main'),
      bare: await visit(browser, bare.url, 'p'),
    });
  }
  await Promise.all([browser.close(), app.close(), bare.close()]);
  return {
    paint: median(visits.map((turn) => turn.app.firstPaint)) / median(visits.map((turn) => turn.bare.firstPaint)),
    scriptKilobytes: Math.max(...visits.map((turn) => turn.app.scriptSize)) / 1000,
  };
}

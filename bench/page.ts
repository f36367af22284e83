import { gzipSync } from 'node:zlib';
import type { Browser } from 'playwright-core';
import { build } from 'vite';
import { launchBrowser, serveBuild } from '../e2e/browser';
import { median } from './median';

const VISITS = 15;

interface Visit {
  readonly firstPaint: number;
  readonly firstButton: number;
  readonly scriptSize: number;
}

/** Finds the first screen and its first button. Skips the hidden button of the view for a missing network. */
const marks = { screen: '#pages section, button:not([hidden] *)', button: 'button:not([hidden] *)' };

/** Opens a page once, and measures it. Scripts that are requested after the first screen do not count. */
async function visit(browser: Browser, url: string, slowdown = 1): Promise<Visit> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  const devTools = await context.newCDPSession(page);
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  await page.addInitScript((selectors) => {
    const unseen = new Map(Object.entries(selectors));
    new MutationObserver(() => {
      for (const [name, selector] of unseen) {
        if (document.querySelector(selector) === null) continue;
        performance.mark(name);
        unseen.delete(name);
      }
    }).observe(document, { childList: true, subtree: true });
  }, marks);
  await page.goto(url, { waitUntil: 'networkidle' });
  await page.locator(marks.button).first().waitFor();
  const { scripts, ...times } = await page.evaluate(() => {
    const timeOf = (name: string) => performance.getEntriesByName(name)[0]?.startTime ?? Number.NaN;
    const requests = performance.getEntriesByType('resource').filter(({ name }) => name.endsWith('.js'));
    return {
      firstPaint: timeOf('first-contentful-paint'),
      firstButton: timeOf('button'),
      scripts: requests.filter(({ startTime }) => startTime < timeOf('screen')).map(({ name }) => name),
    };
  });
  await context.close();
  const sizes = scripts.map(async (script) => gzipSync(await (await fetch(script)).text()).length);
  return { ...times, scriptSize: (await Promise.all(sizes)).reduce((sum, size) => sum + size, 0) };
}

interface FirstScreen {
  readonly paint: number;
  readonly button: number;
  readonly scriptKilobytes: number;
}

/**
 * The first contentful paint, and the first button on a processor that is four times slower, against a bare React page
 * with one button; and the script that loads before the first screen.
 */
export async function firstScreen(): Promise<FirstScreen> {
  const bareFolder = 'node_modules/.bench';
  await build({
    configFile: false,
    root: 'bench/bare',
    build: { outDir: `../../${bareFolder}`, emptyOutDir: true },
    logLevel: 'error',
  });
  const servers = [await serveBuild(), await serveBuild({ configFile: false, build: { outDir: bareFolder } })];
  const browser = await launchBrowser();
  const visits: Visit[][] = [];
  // In turns, so that whatever else the machine does slows both pages.
  for (let turn = 0; turn < VISITS; turn++) {
    const turnVisits: Visit[] = [];
    for (const slowdown of [1, 4]) {
      for (const { url } of servers) turnVisits.push(await visit(browser, url, slowdown));
    }
    visits.push(turnVisits);
  }
  await Promise.all([browser, ...servers].map((one) => one.close()));
  const ratio = (time: 'firstPaint' | 'firstButton', app: number, bare: number) =>
    median(visits.map((turn) => (turn[app] as Visit)[time])) /
    median(visits.map((turn) => (turn[bare] as Visit)[time]));
  return {
    paint: ratio('firstPaint', 0, 1),
    button: ratio('firstButton', 2, 3),
    scriptKilobytes: Math.max(...visits.map(([app]) => (app as Visit).scriptSize)) / 1000,
  };
}

import type { Page } from 'playwright-core';
import { press, typePin } from '../e2e/sign_in';
import { atHome } from './frames';
import { median } from './median';

const VISITS = 9;
/** How much longer every answer takes, in milliseconds. */
const LATENCY = 200;

/** From the next click until the home shows what an account is worth. */
function untilFigures(page: Page): Promise<number> {
  return page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        const begin = ({ timeStamp }: Event) => {
          const look = (now: number) => {
            if (document.getElementById('briefcase_Hide_Account_Balance') === null) requestAnimationFrame(look);
            else resolve(now - timeStamp);
          };
          requestAnimationFrame(look);
        };
        addEventListener('click', begin, { capture: true, once: true });
      }),
  );
}

function timeOfAnswer(page: Page): Promise<number> {
  return page.evaluate(async () => {
    const start = performance.now();
    await (await fetch('settings.json', { cache: 'no-store' })).text();
    return performance.now() - start;
  });
}

/** How long the home takes from the last digit of the PIN, against one answer of the slowed network. */
export function unlocking(): Promise<number> {
  return atHome(async (page) => {
    const devTools = await page.context().newCDPSession(page);
    await devTools.send('Network.enable');
    const unlimited = { offline: false, downloadThroughput: -1, uploadThroughput: -1 };
    await devTools.send('Network.emulateNetworkConditions', { ...unlimited, latency: LATENCY });
    const ratios: number[] = [];
    for (let visit = 0; visit < VISITS; visit++) {
      await page.reload({ waitUntil: 'networkidle' });
      await typePin(page, '258');
      const answer = await timeOfAnswer(page);
      const figures = untilFigures(page);
      await press(page, '0');
      ratios.push((await figures) / answer);
    }
    return median(ratios);
  });
}

import type { Page } from 'playwright-core';
import { press } from '../e2e/sign_in';
import { atHome, lateFrames, SECONDS } from './frames';

const ROWS = 'ul:last-of-type';

/** Scrolls to the end of the list until so many rows are there. */
function load(page: Page, count: number): Promise<void> {
  return page.locator(ROWS).evaluate(async (rows, wanted) => {
    const list = rows.parentElement as Element;
    const { offsetHeight } = rows.firstElementChild as HTMLElement;
    while (list.scrollHeight < wanted * offsetHeight) {
      list.scrollTop = list.scrollHeight;
      await new Promise((resolve) => setTimeout(resolve, 20));
    }
  }, count);
}

/** Moves the list from its end to its beginning. */
function fling(page: Page): Promise<void> {
  return page.locator(ROWS).evaluate((rows, seconds) => {
    const list = rows.parentElement as Element;
    const end = list.scrollTop;
    const start = performance.now();
    const step = (now: number) => {
      const done = (now - start) / (seconds * 1000);
      list.scrollTop = end * (1 - done);
      if (done < 1) requestAnimationFrame(step);
    };
    requestAnimationFrame(step);
  }, SECONDS);
}

/** How many more frames are late while a list of 5,000 instruments is flung and 500 prices a second move. */
export function marketFrames(): Promise<number> {
  return atHome(async (page, callSandbox) => {
    const idle = await lateFrames(page);
    await press(page, 'Markets');
    await press(page, 'Stocks');
    await page.locator(ROWS).waitFor();
    await load(page, 5000);
    await callSandbox('rush', { stream: 'market', perSecond: 500, seconds: SECONDS + 1 });
    await fling(page);
    return Math.max((await lateFrames(page)) - idle, 0);
  });
}

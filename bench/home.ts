import { chromium, type Page } from 'playwright-core';
import { preview } from 'vite';
import { callBackend } from '../e2e/app';
import { readIntroduction, signIn, typePin } from '../e2e/sign_in';
import { findChromium } from '../scripts/chromium.js';

const SECONDS = 5;
/** A frame that took longer was missed by the eye, in milliseconds. */
const LATE = 32;

/** The share of frames that came late. */
function lateFrames(page: Page): Promise<number> {
  return page.evaluate(
    ([seconds, late]) =>
      new Promise<number>((resolve) => {
        const times: number[] = [];
        const count = (time: number) => {
          times.push(time);
          if (time - (times[0] as number) < seconds * 1000) return requestAnimationFrame(count);
          const isLate = (frame: number, index: number) => index > 0 && frame - (times[index - 1] as number) > late;
          return resolve(times.filter(isLate).length / (times.length - 1));
        };
        requestAnimationFrame(count);
      }),
    [SECONDS, LATE] as const,
  );
}

/** How many more of the home page's frames are late while 1,000 messages a second change the accounts. */
export async function homeFrames(): Promise<number> {
  const server = await preview({ preview: { port: 0 }, logLevel: 'error' });
  const url = server.resolvedUrls?.local[0] as string;
  const browser = await chromium.launch({ executablePath: findChromium() ?? '' });
  const page = await browser.newPage({ viewport: { width: 390, height: 844 }, locale: 'en-GB' });
  await page.goto(url);
  await readIntroduction(page);
  await signIn(page);
  await typePin(page, '2580');
  await page.getByText('Confirm PIN').waitFor();
  await typePin(page, '2580');
  await page.getByText('Top up').waitFor();
  await page.waitForTimeout(2000);
  const idle = await lateFrames(page);
  await callBackend('POST', 'https://sandbox.velkor.example/rush', { perSecond: 1000, seconds: SECONDS + 1 }, url);
  const busy = await lateFrames(page);
  await browser.close();
  await server.close();
  return Math.max(busy - idle, 0);
}

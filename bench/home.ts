import type { Page } from 'playwright-core';
import { callBackend } from '../e2e/app';
import { launchBrowser, serveBuild } from '../e2e/browser';
import { choosePin, readIntroduction, signIn } from '../e2e/sign_in';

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

/** How many more of the home page's frames are late while 1,000 messages a second change 200 accounts. */
export async function homeFrames(): Promise<number> {
  const server = await serveBuild();
  const callSandbox = (path: string, body: object) =>
    callBackend('POST', `https://sandbox.velkor.example/${path}`, body, server.url);
  const browser = await launchBrowser();
  const page = await browser.newPage({ viewport: { width: 390, height: 844 }, locale: 'en-GB' });
  await callSandbox('accounts', { phone: '+37477123456', count: 200 });
  await page.goto(server.url);
  await readIntroduction(page);
  await signIn(page);
  await choosePin(page, '2580');
  await page.waitForLoadState('networkidle');
  const idle = await lateFrames(page);
  await callSandbox('rush', { perSecond: 1000, seconds: SECONDS + 1 });
  const busy = await lateFrames(page);
  await browser.close();
  await server.close();
  return Math.max(busy - idle, 0);
}

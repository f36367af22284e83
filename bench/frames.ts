import type { Page } from 'playwright-core';
import { callBackend, waitForShield } from '../e2e/app';
import { launchBrowser, serveBuild } from '../e2e/browser';
import { choosePin, readIntroduction, signIn } from '../e2e/sign_in';

export const SECONDS = 5;
/** A frame is late if it comes more than this many milliseconds after the previous one. */
const LATE = 32;

/** The share of frames that came late. */
export function lateFrames(page: Page): Promise<number> {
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

type CallSandbox = (path: string, body: object) => Promise<unknown>;

/** Measures on the home page of a client who has just signed in. `prepare` may change the new sandbox before. */
export async function atHome<T>(
  measure: (page: Page, callSandbox: CallSandbox) => Promise<T>,
  prepare?: (callSandbox: CallSandbox) => Promise<unknown>,
): Promise<T> {
  const server = await serveBuild();
  const callSandbox: CallSandbox = (path, body) =>
    callBackend('POST', `https://sandbox.velkor.example/${path}`, body, server.url);
  const browser = await launchBrowser();
  try {
    await prepare?.(callSandbox);
    const page = await browser.newPage({ viewport: { width: 390, height: 844 }, locale: 'en-GB' });
    await waitForShield(page);
    await page.goto(server.url);
    await readIntroduction(page);
    await signIn(page);
    await choosePin(page, '2580');
    await page.waitForLoadState('networkidle');
    return await measure(page, callSandbox);
  } finally {
    await browser.close();
    await server.close();
  }
}

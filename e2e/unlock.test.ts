import { readFile } from 'node:fs/promises';
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { openApp, serveApp, spoil } from './app';
import { choosePin, press, readIntroduction, signIn, typePin } from './sign_in';

serveApp();

/** Wakes the app after an hour, and answers with what its first frame shows where the balances were. */
function seenAfterAnHour(page: Page): Promise<string | null | undefined> {
  return page.evaluate(async () => {
    const turn = (hidden: boolean) => {
      Object.defineProperty(document, 'hidden', { configurable: true, value: hidden });
      document.dispatchEvent(new Event('visibilitychange'));
    };
    const { now } = Date;
    turn(true);
    Date.now = () => now() + 3_600_000;
    turn(false);
    await new Promise(requestAnimationFrame);
    const [, page] = document.elementsFromPoint(195, 160);
    return page?.closest('main, div:has(h1)')?.textContent;
  });
}

it('unlocks with the chosen PIN, signs out after five wrong ones, locks after an hour, and forgets the client', async () => {
  const page = await openApp();
  const seesHome = () => page.getByRole('heading', { name: 'Main' }).waitFor();
  const seesLogin = () => page.getByRole('button', { name: 'Log in' }).waitFor();
  /** Waits until the next PIN can be typed: the dots are empty, and no digit counts for the last entry any more. */
  const isAsked = async () => {
    await page.locator('[aria-valuenow="0"]').waitFor();
    await page.waitForTimeout(600);
  };

  await readIntroduction(page);
  await signIn(page);
  await choosePin(page, '1234');
  await page.reload();
  // A PIN that is typed at once counts.
  const shield = await page.waitForFunction(() => {
    const isAsked = document.body.textContent.includes('Enter PIN');
    return isAsked && getComputedStyle(document.querySelector('[data-shield]') as Element).visibility;
  });
  expect(await shield.jsonValue()).toBe('hidden');
  // The client and their agreements fail to load while the PIN is entered.
  await spoil({ match: 'GET https://api.velkor.example/client/users/1001', times: 2, status: 500 });
  await typePin(page, '1234');
  await seesHome();
  await press(page, 'Profile');
  await page.getByText('Balanced').waitFor();

  await page.reload();
  for (const pin of ['4321', '1243', '0000', '1111', '2222']) {
    await isAsked();
    if (pin === '0000') {
      await page.reload();
      await isAsked();
    }
    await page.keyboard.type(pin);
  }
  // Closes the banner, which covers the login button.
  await page.getByText('Too many incorrect PIN attempts. Please sign in again').click();

  await signIn(page);
  await choosePin(page, '1234');
  await page.getByText('V10448201').first().waitFor();
  expect(await seenAfterAnHour(page)).toContain('Enter PIN');
  await press(page, 'Back');
  await press(page, 'Confirm');
  await press(page, 'Log in');
  await press(page, "Can't log in?");
  const download = page.waitForEvent('download');
  await press(page, 'Download logs');
  expect(await readFile(await (await download).path(), 'utf8')).not.toMatch(/V10448201|77123456/);
  await page.reload();
  await seesLogin();
}, 120_000);

import type { Page } from 'playwright-core';
import { expect, it, vi } from 'vitest';
import { serveApp, sizeOf } from './app';
import { openHome, press } from './sign_in';

serveApp();

/** Moves the card in sight away with a finger. */
async function swipe(page: Page): Promise<void> {
  const phone = await page.context().newCDPSession(page);
  const { width } = sizeOf(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x?: number) =>
    phone.send('Input.dispatchTouchEvent', { type, touchPoints: x === undefined ? [] : [{ x, y: 400 }] });
  await touch('touchStart', width - 40);
  for (let x = width - 60; x > 50; x -= 20) {
    await touch('touchMove', x);
    // On a busy machine the browser would otherwise join the moves into one.
    await page.evaluate(() => new Promise(requestAnimationFrame));
  }
  await touch('touchEnd');
}

/** Sets the broker's clock to noon on a workday: at other times, baskets cannot be bought. */
function makeItWorkday(): void {
  const noon = new Date(new Date().setUTCHours(12));
  while ([0, 6].includes(noon.getUTCDay())) noon.setUTCDate(noon.getUTCDate() - 1);
  // The sandbox runs in this process, and writes the `Date` of its answers so.
  vi.spyOn(Date.prototype, 'toUTCString').mockReturnValue(noon.toUTCString());
}

it('makes a portfolio of opinions, and buys what the client has chosen from it', async () => {
  const page = await openHome();
  await press(page, 'Markets');
  await page.getByRole('button', { name: 'Open forecasts' }).click();

  // Waits until the page is open: before, it ignores touches.
  await page.getByRole('button', { name: 'Skip' }).click({ trial: true });
  await swipe(page);
  // The buttons are disabled until the card is at rest.
  await page.locator('#forecasts_screen_back_button:enabled').waitFor();
  await page.getByText('1 / 7').waitFor();
  // The next card still slides into its place.
  await page.waitForTimeout(500);
  await page.locator('#forecasts_screen_yes_button').click();
  await page.getByText('You disagree with the market').waitFor();
  await press(page, 'Next');
  await page.getByText('2 / 7').waitFor();
  await press(page, 'View portfolio');
  await page.locator('#forecasts_screen_profile_group_remove_60').click();
  // The next page has another button in this place, which must not take the second tap.
  await page.getByRole('button', { name: 'Show portfolio' }).dblclick();

  const boxes = page.locator('[id^=forecasts_screen_pick_checkbox]');
  await boxes.first().waitFor();
  await page.getByRole('button', { name: /^Buy ·/ }).click({ trial: true });
  // Only the first pick, a share, and the last one, a bond, stay selected.
  for (let next = (await boxes.count()) - 2; next > 0; next--) await boxes.nth(next).press('Space');
  await page.getByText('Selected 2 of').waitFor();
  await page.locator('[id^=forecasts_screen_pick_card]').first().click();
  await page.getByText('Key metrics').waitFor();
  await page.locator('#back').last().click();

  makeItWorkday();
  await press(page, 'Buy · 2');
  await page.getByText('2 securities').waitFor();
  const buy = page.getByRole('button', { name: 'Buy · $' });
  const dollars = (text: string) => Number(/\$([\d,.]+\d)/.exec(text)?.[1]?.replace(',', ''));
  const read = dollars(await buy.innerText());
  await buy.click();
  await page.getByText('Your order has been executed').waitFor();
  // Prices may have moved since.
  expect(dollars(await page.getByText('Bought').innerText()) / read).toBeCloseTo(1, 1);
  await press(page, 'Done');
  await page.getByText('My portfolio').waitFor();
  expect(await page.getByText('Basket').count()).toBe(0);
});

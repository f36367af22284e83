import type { Page } from 'playwright-core';
import { expect, it, vi } from 'vitest';
import { newPhone, serveApp } from './app';
import { readIntroduction, signIn, typePin } from './sign_in';

serveApp();

type Point = readonly [x: number, y: number];

/** Ends when the cards are at rest. */
async function swipe(page: Page, from: Point, to: Point): Promise<void> {
  await page.mouse.move(...from);
  await page.mouse.down();
  await page.mouse.move(...to, { steps: 5 });
  await page.mouse.up();
  await page.waitForTimeout(1000);
}

it('shows accounts that follow the market, one at a time, hides what they are worth, and refreshes', async () => {
  const { page, errors } = await newPhone();
  await readIntroduction(page);
  await signIn(page);
  await typePin(page, '2580');
  await page.getByText('Confirm PIN').waitFor();
  await typePin(page, '2580');

  const card = page.locator(':not([inert]) > article', { hasText: '№' });
  const sees = (text: RegExp) => card.filter({ hasText: text }).waitFor();
  await sees(/V10448201.+\d \$/);
  const balance = () => card.getByRole('strong').innerText();
  const before = await balance();
  await vi.waitUntil(async () => (await balance()) !== before, 10_000);

  await swipe(page, [300, 150], [100, 150]);
  await sees(/V10448203.+\d Dram/);
  await card.getByRole('button', { name: 'Hide balance' }).click();
  await sees(/V10448203.+\*{4} Dram/);
  await swipe(page, [100, 150], [300, 150]);
  await sees(/V10448201.+\*{4} \$/);

  const refreshed = page.waitForRequest('**/relay');
  await swipe(page, [200, 150], [200, 300]);
  await refreshed;
  expect(errors).toEqual([]);
});

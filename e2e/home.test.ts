import type { Page } from 'playwright-core';
import { expect, it, vi } from 'vitest';
import { newPhone, serveApp } from './app';
import { press, readIntroduction, signIn, typePin } from './sign_in';

serveApp();

async function swipe(page: Page, from: number, to: number): Promise<void> {
  await page.mouse.move(from, 150);
  await page.mouse.down();
  await page.mouse.move(to, 150, { steps: 5 });
  await page.mouse.up();
}

it('shows accounts that follow the market, one at a time, and hides what they are worth', async () => {
  const { page, errors } = await newPhone();
  await readIntroduction(page);
  await signIn(page);
  await typePin(page, '2580');
  await page.getByText('Confirm PIN').waitFor();
  await typePin(page, '2580');

  const card = page.getByRole('article').filter({ has: page.getByRole('button', { name: 'Learn more' }) });
  const sees = (text: RegExp) => card.filter({ hasText: text }).waitFor();
  await sees(/V10448201.+\d \$/);
  const balance = () => card.getByRole('strong').innerText();
  const before = await balance();
  await vi.waitUntil(async () => (await balance()) !== before, 10_000);

  await swipe(page, 300, 100);
  await sees(/V10448203.+\d Dram/);
  await press(page, 'Hide balance');
  await sees(/V10448203.+\*{4} Dram/);
  await swipe(page, 100, 300);
  await sees(/V10448201.+\*{4} \$/);
  expect(errors).toEqual([]);
});

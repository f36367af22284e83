import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { openRoute, serveApp, spoil } from './app';
import { openHome } from './sign_in';

serveApp();

/** Waits until a page, a sheet or a button has the focus. A screen reader reads its name then. */
function hear(page: Page, element: 'section' | '[role=dialog]' | 'button', name: string): Promise<void> {
  return page.locator(`${element}:focus[aria-label="${name}"]`).waitFor();
}

it('lets a client choose the account and withdraw by the keyboard alone, and never loses the focus', async () => {
  const page = await openHome();
  // The last one: the page below is still there while another slides over it.
  const chosen = () => page.getByRole('slider', { name: 'Account' }).last().getAttribute('aria-valuetext');
  const first = await chosen();
  await page.getByRole('slider', { name: 'Account' }).press('ArrowRight');
  await expect.poll(chosen).not.toBe(first);
  const second = await chosen();

  await page.getByRole('button', { name: 'Settings' }).press('Enter');
  await hear(page, '[role=dialog]', 'Settings');
  await page.keyboard.press('Escape');
  await hear(page, 'button', 'Settings');
  await page.keyboard.press('Enter');
  await page.getByRole('button', { name: 'Withdraw funds' }).press('Enter');
  await hear(page, 'section', 'Fund withdrawal');
  expect(await chosen()).toBe(second);

  await spoil({ match: '/agreements', status: 500 });
  await openRoute(page, 'AgreementRoute');
  await page.getByRole('button', { name: 'Refresh' }).press('Enter');
  await page.getByText('Create New Portfolio').waitFor();
  await hear(page, 'section', 'Contracts');

  // The browser's back button.
  const goBack = () => page.evaluate(() => history.back());
  await goBack();
  await hear(page, 'section', 'Fund withdrawal');
  await goBack();
  await hear(page, 'button', 'Settings');
});

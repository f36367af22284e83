import type { Page } from 'playwright-core';
import { press } from './sign_in';

/** On the bank's page. */
export async function fillCard(page: Page): Promise<void> {
  const bank = page.frameLocator('iframe');
  await bank.getByLabel('Card number').fill('4000 0000 0000 0002');
  await bank.getByLabel('Valid until').fill('12/40');
  await bank.getByLabel('Code').fill('123');
}

/** Taps "Pay" twice, and ends at the home screen. */
export async function payByCard(page: Page): Promise<void> {
  await fillCard(page);
  await page.frameLocator('iframe').getByRole('button', { name: 'Pay' }).dblclick();
  await press(page, 'Back to main');
}

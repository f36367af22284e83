import type { Page } from 'playwright-core';
import { it } from 'vitest';
import { serveApp, slowBroker, spoil } from './app';
import { payByCard } from './pay_by_card';
import { openHome, openStrategy, press } from './sign_in';

serveApp();

/** Waits for texts that stay on the page: a busy machine may miss a banner. */
async function sign(page: Page, service: string): Promise<void> {
  await page.getByText(`“${service}”`).waitFor();
  await press(page, 'Confirm');
  await page.getByText('Enter SMS code').waitFor();
  await page.keyboard.type('123456');
}

it('follows a strategy that borrows, takes the advice of another, and leaves that', async () => {
  await slowBroker();
  const page = await openHome();

  await openStrategy(page, 'Private Circle');
  await press(page, 'Enable Portfolio');
  await press(page, 'Confirm');
  await page.getByRole('button', { name: 'V10448205' }).click();
  await page.getByRole('button', { name: 'Ready portfolio' }).click();
  await press(page, 'Next');
  await press(page, 'Continue');
  // When the document does not load, the client can try again.
  await spoil({ match: '/documents/', status: 500 });
  await press(page, 'Connect');
  await page.getByText('The server returned an error').waitFor();
  await press(page, 'Connect');
  await sign(page, 'Margin trading');
  await sign(page, 'Auto-following');
  await page.getByText('when the account balance exceeds 50 000 $').waitFor();
  await press(page, 'Top up account to activate portfolio');
  await page.getByRole('button', { name: /By card/ }).click();
  await press(page, 'Top up');
  await payByCard(page);
  await openStrategy(page, 'Private Circle');
  await page.getByText('Active', { exact: true }).waitFor();
  await press(page, 'Back');

  await openStrategy(page, 'Dividend Garden');
  await press(page, 'Individual recommendations');
  await page.getByText('STRG').click();
  await press(page, 'Execute');
  await press(page, 'Filled');
  await page.getByText('STRG').waitFor();
  await press(page, 'Back');

  await press(page, 'Disable Portfolio');
  await press(page, 'Keep Assets');
  await sign(page, 'Auto-consulting');
  await page.getByText('Done').waitFor();
  await press(page, 'Back to main');
  await page.getByRole('heading', { name: 'Connected portfolios' }).waitFor();
});

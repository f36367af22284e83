import { it } from 'vitest';
import { openRoute, serveApp } from './app';
import { openHome, press, signInToPartner } from './sign_in';

serveApp();

it('finds an instrument in the `MarketRoute`, and buys it once however often that is tapped', async () => {
  const page = await openHome();
  await openRoute(page, 'MarketRoute');
  await page.getByText('Trading Leaders').waitFor();
  await page.getByPlaceholder('Search').last().click();
  await page.getByRole('heading', { name: 'Search' }).waitFor();
  await page.getByPlaceholder('Search').last().fill('QVTA');
  await page.getByRole('button', { name: /^QVTA/ }).click();
  await press(page, 'Buy');
  await page.getByPlaceholder('Enter the number of lots').fill('1');
  await press(page, 'Buy');
  await page.getByText('Price', { exact: true }).waitFor();
  await page.getByRole('button', { name: 'Buy', exact: true }).last().dblclick();
  await page.getByText('Order executed').waitFor();
  await press(page, 'Back to main');
  await press(page, 'Main');
  await press(page, 'Requests');
  await page.getByText('List is empty').waitFor();
  await press(page, 'Filled');
  await page.getByRole('button', { name: /^Purchase Quvanta Systems.*\D1 x/ }).waitFor();
});

it('leads a client of the partner broker to the page where they pay', async () => {
  const page = await openHome();
  await signInToPartner(page);

  await openRoute(page, 'TopUpRoute');
  await press(page, 'Confirm');
  await press(page, 'Top up funds');
  await page.getByPlaceholder('Amount from 100 $').fill('500');
  const opened = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'Top up', exact: true }).last().dblclick();
  await (await opened).getByText('https://www.payanyway.example').waitFor();
});

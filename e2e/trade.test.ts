import { expect, it } from 'vitest';
import { openRoute, serveApp, slowBroker, spoil } from './app';
import { openHome, press } from './sign_in';

serveApp();

it('opens an instrument from the account, buys it once however often that is tapped, sells at a limit, and cancels that', async () => {
  await slowBroker();
  const page = await openHome();
  await page.getByRole('button', { name: 'Learn more' }).first().click();
  const position = (shares: number) =>
    page.locator('button', { hasText: new RegExp(`Quvanta Systems.*\\D${shares} pcs`) });
  await position(14).click();
  // The price appears together with the chart.
  await page
    .getByText(/^\d+\.\d\d \$$/)
    .first()
    .waitFor();

  await press(page, 'Buy');
  await page.getByText('You can buy up to').waitFor();
  await page.getByPlaceholder('Enter the number of lots').fill('1');
  await press(page, 'Buy');
  await page.getByRole('heading', { name: 'Confirm' }).waitFor();
  // Twice, since the request for an estimate matches, too.
  const delay = { match: '/orders', delay: 1000, times: 2 };
  await spoil(delay);
  await page.locator('#self_trading_screen_confirm_buy_button').dblclick();
  // The back button does nothing until the page shows how the order has ended.
  await press(page, 'Back');
  await page.getByText('Order executed').waitFor();
  await press(page, 'Done');
  await press(page, 'Back');

  await position(15).click();
  await press(page, 'Sell');
  await press(page, 'Limit Order');
  await page.getByPlaceholder('Enter the price').fill('490');
  await page.getByPlaceholder('Enter the number of lots').fill('2');
  await press(page, 'Sell');
  await page.getByRole('heading', { name: 'Confirm' }).waitFor();
  await press(page, 'Sell');
  await page.getByText('Limit order placed on the exchange').waitFor();
  await press(page, 'Done');
  await press(page, 'Back');
  await press(page, 'Back');

  await press(page, 'Requests');
  await page.getByRole('button', { name: /Sale Quvanta Systems.*Active/ }).click();
  await press(page, 'Cancel');
  await page.getByText('Operation completed successfully').waitFor();
  await press(page, 'Back to main');
  await press(page, 'Requests');
  await press(page, 'Canceled');
  await page.getByRole('button', { name: /Sale Quvanta Systems.*Canceled/ }).waitFor();
});

it('follows ideas for a share in drams and a bond, and tells each price and total in its own currency', async () => {
  const page = await openHome();
  await openRoute(page, 'VelkorInvestIdeasRoute');
  const ideas = {
    'Sevan Bank': { price: 'Dram', total: 'Dram' },
    'Petrax Resources 5.6% 2033': { price: '%', total: '$' },
  };
  for (const [name, signs] of Object.entries(ideas)) {
    const idea = page.locator('article', { has: page.getByRole('heading', { name }) });
    await idea.getByRole('button', { name: 'Details' }).click();
    await page.getByText('Buy price').locator('+ dd', { hasText: signs.price }).waitFor();
    await press(page, 'Buy');
    await page.getByPlaceholder('Enter the number of lots').fill('1');
    await press(page, 'Buy');
    await page.getByRole('heading', { name: 'Confirm' }).waitFor();
    await press(page, 'Buy');
    const told = (caption: string) => page.getByText(caption, { exact: true }).last().locator('+ p').innerText();
    expect([await told('Price'), await told('Total')].map((text) => text.replace(/^[~\d\s.,]+/, ''))).toEqual(
      Object.values(signs),
    );
    await page.getByText('Order executed').waitFor();
    await press(page, 'Done');
  }
  await openRoute(page, 'OrdersRoute');
  await press(page, 'Filled');
  await page.getByRole('button', { name: /Sevan Bank.* 1 x [\d\s,]+ Dram/ }).waitFor();
  await page.getByRole('button', { name: /Petrax.* 1 x [\d.]+%/ }).waitFor();
});

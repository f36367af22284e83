import type { Page } from 'playwright-core';
import { expect, it, vi } from 'vitest';
import { recorded, serveApp, slowBroker, spoil } from './app';
import { fillCard, payByCard } from './pay_by_card';
import { openHome, press, seeHome, turnTo, typePin } from './sign_in';

serveApp();

const movements = () => recorded('transactions');

function pressTwice(page: Page, button: string): Promise<void> {
  return page.getByRole('button', { name: button, exact: true }).last().dblclick();
}

async function open(page: Page, operation: string): Promise<void> {
  await press(page, 'Settings');
  await press(page, operation);
}

function delayTransfer(): Promise<unknown> {
  return spoil({ match: '/ClientOperations/moneytransfer', delay: 1000 });
}

async function confirm(page: Page): Promise<void> {
  await page.getByText('Enter SMS code').waitFor();
  await page.keyboard.type('123456');
}

it('tops up, withdraws, converts and transfers money, once for two quick taps', async () => {
  await slowBroker();
  const page = await openHome();
  const { length } = await movements();

  await press(page, 'Top up');
  await page.getByRole('button', { name: /By card/ }).click();
  await page.getByPlaceholder('Enter amount in AMD').fill('4000');
  await pressTwice(page, 'Top up');
  await payByCard(page);
  // The page for conversions is open before the money arrives, and has to show it.
  await open(page, 'Conversion');
  await page.getByRole('button', { name: /AMD 190 500/ }).waitFor();
  await press(page, 'Back');

  // An account in drams that has dollars, too.
  await turnTo(page, 'V10448203');
  await open(page, 'Withdraw funds');
  await page.getByText('Available: 150 USD').waitFor();
  await press(page, 'AMD');
  await page.getByText('Available: 312,400 AMD').waitFor();
  await spoil({ match: '/requisite', delay: 2500 });
  await press(page, '+ Add account');
  for (const [field, choice] of [
    ['Select bank', /^Ararat Savings/],
    ['Select account currency', 'AMD'],
  ] as const) {
    await page.getByPlaceholder(field).click();
    await page.getByRole('button', { name: choice }).last().click();
  }
  await page.getByPlaceholder('Enter account number').fill('1570 0044 2211');
  await press(page, 'Add');
  // A tap beside the sheet must not close it while the account is being added.
  await page
    .getByRole('button', { name: 'Close' })
    .last()
    .click({ position: { x: 50, y: 5 } });
  // By then a sheet that closes would be gone.
  await page.waitForTimeout(400);
  expect(await page.getByPlaceholder('Enter account number').isVisible()).toBe(true);
  await press(page, 'Ararat Savings *2211');
  await page.getByPlaceholder('Enter amount in AMD').fill('20500');
  await pressTwice(page, 'Withdraw');
  await delayTransfer();
  await confirm(page);
  // The back button does nothing until the page shows how the withdrawal has ended.
  await press(page, 'Back');
  await pressTwice(page, 'Next');

  await open(page, 'Conversion');
  await page.getByRole('button', { name: /USD 150 \$/ }).waitFor();
  await page.getByPlaceholder('Enter amount in AMD').fill('38900');
  await page.getByText('I confirm that I instruct').click();
  await pressTwice(page, 'Confirm');
  await confirm(page);
  await pressTwice(page, 'Next');

  await delayTransfer();
  await open(page, 'Transfer between accounts');
  await press(page, 'AMD');
  const amount = page.getByPlaceholder('Enter amount in AMD');
  await amount.fill('30000');
  const written = await amount.inputValue();
  await pressTwice(page, 'Transfer');
  // The fields cannot be changed while the money is being moved.
  await amount.focus();
  await page.keyboard.type('0');
  expect(await amount.inputValue()).toBe(written);
  await press(page, 'Back');
  await page.getByText('Funds transfer request has been successfully submitted.').waitFor();
  await pressTwice(page, 'Next');
  await page.getByRole('heading', { name: 'Main' }).waitFor();

  // A lost answer does not tell whether the money was moved: the page leads to the transactions, which do.
  await spoil({ match: '/ClientOperations/moneytransfer', drop: true });
  await open(page, 'Transfer between accounts');
  await press(page, 'AMD');
  await page.getByPlaceholder('Enter amount in AMD').fill('5000');
  await press(page, 'Transfer');
  await page.getByText('Failed to get a response').waitFor();
  await press(page, 'Transactions');
  await page.getByText('-5 000 Dram').waitFor();
  await press(page, 'Back');
  // Nor does it where the client has confirmed with a code.
  await open(page, 'Withdraw funds');
  await press(page, 'AMD');
  await press(page, 'Ararat Savings *2211');
  await page.getByPlaceholder('Enter amount in AMD').fill('2500');
  await press(page, 'Withdraw');
  await spoil({ match: '/ClientOperations/moneytransfer', drop: true });
  await confirm(page);
  await page.getByText('Failed to get a response').waitFor();
  await press(page, 'Done');

  // The strategy that this account follows needs 500 000 drams.
  await turnTo(page, 'V10448207');
  await open(page, 'Withdraw funds');
  await press(page, 'AMD');
  await press(page, 'Sevan Bank *7801');
  await page.getByPlaceholder('Enter amount in AMD').fill('450000');
  await press(page, 'Withdraw');
  await page.getByText('exceeds the amount allowed for the portfolio').waitFor();
  await press(page, 'Disable Portfolio');
  await page.getByText('from 500 000 Dram').waitFor();

  const made = async () => (await movements()).slice(0, -length).sort();
  await vi.waitUntil(async () => (await made()).length > 9, 5000);
  expect(await made()).toEqual([
    'V10448201 4000 AMD',
    'V10448203 -1 USD',
    'V10448203 -20500 AMD',
    'V10448203 -2500 AMD',
    'V10448203 -30000 AMD',
    'V10448203 -38900 AMD',
    'V10448203 -5000 AMD',
    'V10448203 100 USD',
    'V10448207 30000 AMD',
    'V10448207 5000 AMD',
  ]);
});

it.each<[string, (page: Page) => Promise<unknown>]>([
  ['got no answer', () => spoil({ match: 'POST https://www.payanyway.example/form/', drop: true })],
  ['was in the background', (page) => page.evaluate(() => Object.defineProperty(document, 'hidden', { value: true }))],
])('tells the client after a restart that their card payment has arrived, if the app %s', async (_app, miss) => {
  const page = await openHome();
  const { length } = await movements();
  await press(page, 'Top up');
  await page.getByRole('button', { name: /By card/ }).click();
  await page.getByPlaceholder('Enter amount in AMD').fill('7000');
  await press(page, 'Top up');
  await fillCard(page);
  await miss(page);
  await page.frameLocator('iframe').getByRole('button', { name: 'Pay' }).click();
  await vi.waitUntil(async () => (await movements()).length > length, 10_000);
  await page.reload();
  await typePin(page, '2580');
  await page.getByText('Top up funds: 7 000 Dram').waitFor();
  await page.reload();
  await typePin(page, '2580');
  await seeHome(page);
});

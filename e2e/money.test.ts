import type { Page } from 'playwright-core';
import { expect, it, vi } from 'vitest';
import { callBackend, openApp, serveApp, slowBroker } from './app';
import { choosePin, press, readIntroduction, signIn } from './sign_in';

serveApp();

const SANDBOX = 'https://sandbox.velkor.example';

async function movements(): Promise<string[]> {
  const { data } = await callBackend('GET', `${SANDBOX}/transactions`);
  return data as string[];
}

/** As by an impatient finger. */
function pressTwice(page: Page, button: string): Promise<void> {
  return page.getByRole('button', { name: button, exact: true }).last().dblclick();
}

async function open(page: Page, operation: string): Promise<void> {
  await press(page, 'Settings');
  await press(page, operation);
}

async function confirm(page: Page): Promise<void> {
  await page.getByText('Enter SMS code').waitFor();
  await page.keyboard.type('123456');
}

it('moves money in, out and across, once however often it is asked for', async () => {
  await slowBroker();
  const page = await openApp();
  await readIntroduction(page);
  await signIn(page);
  await choosePin(page, '2580');
  const { length } = await movements();

  await press(page, 'Top up');
  await page.getByRole('button', { name: /By card/ }).click();
  await page.getByPlaceholder('Enter amount in AMD').fill('4000');
  await pressTwice(page, 'Top up');
  const bank = page.frameLocator('iframe');
  await bank.getByLabel('Card number').fill('4000 0000 0000 0002');
  await bank.getByLabel('Valid until').fill('12/40');
  await bank.getByLabel('Code').fill('123');
  await bank.getByRole('button', { name: 'Pay' }).dblclick();
  await press(page, 'Back to main');

  await open(page, 'Withdraw funds');
  await press(page, 'Marvex Bank *7890');
  await page.getByPlaceholder('Enter amount in USD').fill('20.5');
  await pressTwice(page, 'Withdraw');
  await confirm(page);
  await pressTwice(page, 'Next');

  await open(page, 'Conversion');
  await page.getByPlaceholder('Enter amount in AMD').fill('38900');
  await page.getByText('I confirm that I instruct').click();
  await pressTwice(page, 'Confirm');
  await confirm(page);
  await pressTwice(page, 'Next');

  await callBackend('POST', `${SANDBOX}/trouble`, { match: '/ClientOperations/moneytransfer', delay: 1000 });
  await open(page, 'Transfer between accounts');
  await page.getByPlaceholder('Enter amount in USD').fill('30');
  await pressTwice(page, 'Transfer');
  // Whoever has lost patience stays, and learns how it ended.
  await press(page, 'Back');
  await page.getByText('Funds transfer request has been successfully submitted.').waitFor();
  await pressTwice(page, 'Next');
  await page.getByRole('heading', { name: 'Main' }).waitFor();

  // An answer that is lost says nothing about the money, and the client is led to where it shows.
  await callBackend('POST', `${SANDBOX}/trouble`, { match: '/ClientOperations/moneytransfer', drop: true });
  await open(page, 'Transfer between accounts');
  await page.getByPlaceholder('Enter amount in USD').fill('5');
  await press(page, 'Transfer');
  await page.getByText('Failed to get a response').waitFor();
  await press(page, 'Transactions');
  await page.getByText('-5 $').waitFor();

  const made = async () => (await movements()).slice(0, -length).sort();
  await vi.waitUntil(async () => (await made()).length > 7, 5000);
  expect(await made()).toEqual([
    'V10448201 -20.5 USD',
    'V10448201 -30 USD',
    'V10448201 -38900 AMD',
    'V10448201 -5 USD',
    'V10448201 100 USD',
    'V10448201 4000 AMD',
    'V10448202 30 USD',
    'V10448202 5 USD',
  ]);
});

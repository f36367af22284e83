import type { Locator, Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { callBackend, openApp, openRoute, serveApp } from './app';
import { choosePin, press, readIntroduction, seeHome, signIn, typePin } from './sign_in';

serveApp();

async function told(what: 'transactions' | 'decisions'): Promise<string[]> {
  const { data } = await callBackend('GET', `https://sandbox.velkor.example/${what}`);
  return data as string[];
}

const named = (page: Page, button: string | RegExp) => page.getByRole('button', { name: button, exact: true }).last();

/** As by somebody who taps on without looking: what comes next has a button in the same place. */
async function tapOn(page: Page, button: Locator): Promise<void> {
  await button.click({ trial: true });
  const box = (await button.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
  const finger = { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  const phone = await page.context().newCDPSession(page);
  const taps: Promise<unknown>[] = [];
  for (let tap = 0; tap < 10; tap++) {
    // A finger does not wait for a busy page.
    taps.push(
      phone.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [finger] }),
      phone.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] }),
    );
    await page.waitForTimeout(150);
  }
  await Promise.all(taps);
}

async function openStrategy(page: Page, strategy: string): Promise<void> {
  await press(page, 'Portfolios');
  await page.getByRole('button', { name: strategy }).filter({ visible: true }).first().click();
}

async function openOperation(page: Page, operation: string): Promise<void> {
  await press(page, 'Settings');
  await press(page, operation);
}

async function order(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Learn more' }).first().click();
  await page.getByRole('button', { name: /Quvanta Systems/ }).click();
  await press(page, 'Buy');
  await page.getByPlaceholder('Enter the number of lots').fill('1');
}

/** How the client comes to a button, the button, and a text of the page to which it leads. */
const ways: readonly [(page: Page) => Promise<unknown>, string | RegExp, string | RegExp][] = [
  [
    async (page) => {
      await openRoute(page, 'MarketRoute');
      await page.getByText('Trading Leaders').waitFor();
      await page.getByPlaceholder('Search').last().click();
      await page.getByRole('heading', { name: 'Search' }).waitFor();
      await page.getByPlaceholder('Search').last().fill('QVTA');
      await page.getByRole('button', { name: /^QVTA/ }).click();
      await press(page, 'Buy');
      await page.getByPlaceholder('Enter the number of lots').fill('1');
    },
    'Buy',
    /^~ /,
  ],
  [
    async (page) => {
      await press(page, 'Markets');
      await page.getByRole('button', { name: 'Open forecasts' }).click();
      await press(page, 'Skip');
      // The card glides into its place.
      await page.waitForTimeout(1000);
      await page.locator('#forecasts_screen_yes_button').click();
      await press(page, 'Next');
      await press(page, 'View portfolio');
      await press(page, 'Show portfolio');
    },
    /^Buy · \d+$/,
    'Basket',
  ],
  [
    async (page) => {
      await openOperation(page, 'Withdraw funds');
      await press(page, 'Marvex Bank *7890');
      await page.getByPlaceholder('Enter amount in USD').fill('20.5');
    },
    'Withdraw',
    'Enter SMS code',
  ],
  [
    async (page) => {
      await openOperation(page, 'Conversion');
      await page.getByPlaceholder('Enter amount in AMD').fill('38900');
      await page.getByText('I confirm that I instruct').click();
    },
    'Confirm',
    'Enter SMS code',
  ],
  [(page) => press(page, 'Settings'), 'Transfer between accounts', 'Debit account'],
  [(page) => openStrategy(page, 'Private Circle'), 'Enable Portfolio', 'Cancel'],
  [(page) => openStrategy(page, 'Dividend Garden'), 'Disable Portfolio', 'Keep Assets'],
  [order, 'Buy', 'Confirm'],
  [
    async (page) => {
      await order(page);
      await press(page, 'Buy');
      await page.getByRole('heading', { name: 'Confirm' }).waitFor();
      await page.context().setOffline(true);
      await page.getByText('No internet connection').waitFor();
      setTimeout(() => void page.context().setOffline(false), 1000);
    },
    'Refresh',
    'Confirm',
  ],
];

it('agrees to no page that nobody has read, however quickly the client taps on', { timeout: 180_000 }, async () => {
  const page = await openApp();
  await readIntroduction(page);
  await signIn(page);
  await choosePin(page, '2580');
  const before = [await told('transactions'), await told('decisions')];

  const restart = async () => {
    await page.reload();
    await typePin(page, '2580');
    await seeHome(page);
  };
  for (const [open, button, next] of ways) {
    await restart();
    await open(page);
    await tapOn(page, named(page, button));
    await page.getByText(next, { exact: true }).last().click({ trial: true });
  }
  expect([await told('transactions'), await told('decisions')]).toEqual(before);

  // Whoever pauses has read it. A key that is held down is pressed once, too.
  await named(page, 'Buy').focus();
  await page.keyboard.down('Enter');
  for (let repeat = 0; repeat < 20; repeat++) {
    await page.keyboard.down('Enter');
    await page.waitForTimeout(50);
  }
  await page.keyboard.up('Enter');
  await page.getByText('Order executed').waitFor();

  await restart();
  await openStrategy(page, 'Dividend Garden');
  await press(page, 'Individual recommendations');
  await page.getByText('STRG').click();
  await tapOn(page, named(page, 'Reject'));
  await press(page, 'Rejected');
  expect(await told('decisions')).toHaveLength((before[1]?.length ?? 0) + 2);
});

import type { Locator, Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { openRoute, recorded, serveApp, sizeOf } from './app';
import { openHome, openStrategy, press, seeHome, typePin } from './sign_in';

serveApp();

const named = (page: Page, button: string | RegExp) => page.getByRole('button', { name: button, exact: true }).last();

async function middleOf(button: Locator): Promise<{ x: number; y: number }> {
  const { x, y, width, height } = (await button.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
  return { x: x + width / 2, y: y + height / 2 };
}

/** Taps a button ten times without looking: the page that opens meanwhile has another in the same place. */
async function tapOn(page: Page, button: Locator, pause = 150): Promise<void> {
  await button.click({ trial: true });
  const finger = await middleOf(button);
  const phone = await page.context().newCDPSession(page);
  const taps: Promise<unknown>[] = [];
  for (let tap = 0; tap < 10; tap++) {
    // Not awaited: a finger does not wait for a busy page either.
    taps.push(
      phone.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [finger] }),
      phone.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] }),
    );
    await page.waitForTimeout(pause);
  }
  await Promise.all(taps);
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
      // The next card still slides into its place.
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

it('ignores quick taps on buttons of a page that has just opened', { timeout: 180_000 }, async () => {
  const page = await openHome();
  const before = [await recorded('transactions'), await recorded('decisions')];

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
  expect([await recorded('transactions'), await recorded('decisions')]).toEqual(before);

  // After a pause the button works. A key that is held down counts as pressed once.
  await named(page, 'Buy').click({ trial: true });
  await named(page, 'Buy').focus();
  await page.keyboard.down('Enter');
  for (let repeat = 0; repeat < 20; repeat++) {
    await page.keyboard.down('Enter');
    await page.waitForTimeout(50);
  }
  await page.keyboard.up('Enter');
  await page.getByText('Order executed').waitFor();
});

/** Scrolls the page down by ten quick strokes. */
async function flick(page: Page): Promise<void> {
  const phone = await page.context().newCDPSession(page);
  const { width, height } = sizeOf(page);
  const touch = (type: 'touchStart' | 'touchMove', y: number) =>
    phone.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: width / 2, y: height * y }] });
  const strokes: Promise<unknown>[] = [];
  for (let stroke = 0; stroke < 10; stroke++) {
    strokes.push(touch('touchStart', 0.7), touch('touchMove', 0.5), touch('touchMove', 0.3));
    strokes.push(phone.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] }));
    await page.waitForTimeout(150);
  }
  await Promise.all(strokes);
}

it('also ignores slower taps on buttons that spend money or sign, but lets a new page scroll', async () => {
  const page = await openHome();
  const before = await recorded('decisions');

  await page.getByRole('button', { name: 'Learn more' }).first().click();
  await flick(page);
  const instrument = page.getByRole('button', { name: /Quvanta Systems/ });
  expect((await middleOf(instrument)).y).toBeLessThan(0);
  await instrument.click();
  await press(page, 'Buy');
  await page.getByPlaceholder('Enter the number of lots').fill('1');
  await tapOn(page, named(page, 'Buy'), 320);
  expect(await recorded('decisions')).toEqual(before);
  await tapOn(page, named(page, 'Buy'), 320);
  await press(page, 'Done');
  expect(await recorded('decisions')).toHaveLength(before.length + 1);

  await page.reload();
  await typePin(page, '2580');
  await openStrategy(page, 'Dividend Garden');
  await press(page, 'Individual recommendations');
  await page.getByText('STRG').click();
  await tapOn(page, named(page, 'Reject'), 350);
  await press(page, 'Rejected');
  expect(await recorded('decisions')).toHaveLength(before.length + 2);
});

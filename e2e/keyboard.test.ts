import { expect, it } from 'vitest';
import { openApp, recorded, serveApp, sizeOf } from './app';
import { openHome, press, readIntroduction, turnTo } from './sign_in';

serveApp();

/** The keyboard makes the window smaller, and is then taken off the visible part of the page once more. */
function takeKeyboardTwice(): void {
  const full = innerHeight;
  Object.defineProperty(visualViewport, 'height', { get: () => innerHeight - (full - innerHeight) });
}

it.each(['once', 'twice, as some web views do'])(
  'leaves the page as large as it was when the keyboard takes half of the window %s',
  async (times) => {
    const page = await openApp();
    if (times !== 'once') await page.evaluate(takeKeyboardTwice);
    await readIntroduction(page);
    await press(page, 'Log in');
    const field = page.getByRole('textbox');
    await field.tap();
    const before = await field.boundingBox();
    const { width, height } = sizeOf(page);
    const left = Math.round(height / 2);
    await page.setViewportSize({ width, height: left });
    await field.fill('+37477123456');
    expect(await field.boundingBox()).toEqual(before);
    const next = page.getByRole('button', { name: 'Next', exact: true });
    const underNext = async () => {
      const { y = 0, height = 0 } = (await next.boundingBox()) ?? {};
      return left - y - height;
    };
    await expect.poll(underNext).toBeLessThan(40);
    expect(await underNext()).toBeGreaterThan(0);
    await next.tap();
    await page.getByText('Enter SMS code').waitFor();
  },
);

it('fits into a screen that was split while its user typed', async () => {
  const page = await openApp();
  await readIntroduction(page);
  await press(page, 'Log in');
  await page.getByRole('textbox').tap();
  const { width, height } = sizeOf(page);
  const half = Math.round(height / 2);
  await page.setViewportSize({ width, height: half });
  await press(page, 'Back');
  const login = page.getByRole('button', { name: 'Log in', exact: true });
  const bottom = async () => {
    const { y = 0, height = 0 } = (await login.boundingBox()) ?? {};
    return y + height;
  };
  await expect.poll(bottom, { timeout: 5000 }).toBeLessThan(half);
});

it('moves no money for the second of two quick taps that close the keyboard', async () => {
  const page = await openHome();
  await turnTo(page, 'V10448203');
  await press(page, 'Settings');
  await press(page, 'Transfer between accounts');
  await press(page, 'AMD');
  await page.getByPlaceholder('Enter amount in AMD').tap();
  const { width, height } = sizeOf(page);
  await page.setViewportSize({ width, height: Math.round(height / 2) });
  await page.keyboard.type('30000');
  const before = await recorded('transactions');
  // By then the button takes taps where it stands.
  await page.waitForTimeout(1500);
  await page.setViewportSize({ width, height });
  await page.touchscreen.tap(width / 2, height - 50);
  await page.waitForTimeout(1000);
  expect(await recorded('transactions')).toEqual(before);
  await page.getByRole('button', { name: 'Transfer', exact: true }).tap();
  await page.getByText('Funds transfer request has been successfully submitted.').waitFor();
});

it('moves money between the chosen accounts on a tablet that its keyboard makes wider than high', async () => {
  const page = await openHome();
  const [width, height] = [820, 1180];
  await page.setViewportSize({ width, height });
  await turnTo(page, 'V10448203');
  await press(page, 'Settings');
  await press(page, 'Transfer between accounts');
  await press(page, 'AMD');
  await page.getByPlaceholder('Enter amount in AMD').tap();
  await page.setViewportSize({ width, height: 800 });
  await page.keyboard.type('7000');
  // By then the button takes taps.
  await page.waitForTimeout(1500);
  await press(page, 'Transfer');
  await page.getByText('Funds transfer request has been successfully submitted.').waitFor();
  expect(await recorded('transactions')).toContain('V10448203 -7000 AMD');
});

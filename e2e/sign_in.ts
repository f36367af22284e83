import type { Page } from 'playwright-core';
import { openApp, openRoute } from './app';

/** Taps the last button of that name: the pages under the one that is shown keep theirs in the document. */
export function press(page: Page, button: string): Promise<void> {
  return page.getByRole('button', { name: button, exact: true }).last().click();
}

/** From the first start of the app to the login button. */
export async function readIntroduction(page: Page): Promise<void> {
  for (const button of ['Next', 'Next', 'Next', 'Start']) await press(page, button);
}

/** From the login button to the choice of a PIN, as the client who has accounts. */
export async function signIn(page: Page): Promise<void> {
  await press(page, 'Log in');
  await page.getByRole('textbox').fill('+37477123456');
  await press(page, 'Next');
  await page.getByText('Enter SMS code').waitFor();
  await page.keyboard.type('12345');
  await page.getByPlaceholder('Password').fill('Ararat2024');
  await press(page, 'Next');
  await page.getByText('Create a PIN').waitFor();
}

export async function typePin(page: Page, pin: string): Promise<void> {
  for (const digit of pin) await press(page, digit);
}

/** Waits until the page takes touches. A real click that has to wait would scroll its cards aside. */
export function seeHome(page: Page): Promise<void> {
  return page.getByRole('heading', { name: 'Main' }).click({ trial: true });
}

/** From the choice of a PIN to the home screen. */
export async function choosePin(page: Page, pin: string): Promise<void> {
  await typePin(page, pin);
  await page.getByText('Confirm PIN').waitFor();
  await typePin(page, pin);
  await seeHome(page);
}

/** The home screen of the client who has accounts, on a phone that has never seen the app. The PIN is 2580. */
export async function openHome(): Promise<Page> {
  const page = await openApp();
  await readIntroduction(page);
  await signIn(page);
  await choosePin(page, '2580');
  return page;
}

/** Opens a strategy from its tab. The home tab, which has cards of the same strategies, stays visible for a moment. */
export async function openStrategy(page: Page, strategy: string): Promise<void> {
  await press(page, 'Portfolios');
  await page.locator('[data-tag]').getByRole('button', { name: strategy }).first().click();
}

/** Turns the cards of the home to another account. */
export async function turnTo(page: Page, account: string): Promise<void> {
  const card = page.locator('article', { hasText: account }).filter({ visible: true });
  await card.evaluate((shown) => shown.scrollIntoView({ block: 'nearest', inline: 'center' }));
  await page.locator(':not([inert]) > article', { hasText: account }).waitFor();
}

/** Lets the app trade at the partner broker too, and ends at the home screen. */
export async function signInToPartner(page: Page): Promise<void> {
  await openRoute(page, 'BrisolLoginRoute');
  const login = page.frameLocator('iframe');
  await login.getByLabel('Phone number').fill('+37477123456');
  await login.getByLabel('Password').fill('Ararat2024');
  await login.getByRole('button', { name: 'Sign in' }).click();
  await page.getByRole('heading', { name: 'Main' }).waitFor();
}

import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { openRoute, serveApp } from './app';
import { openHome, press } from './sign_in';

serveApp();

async function fill(page: Page, texts: Readonly<Record<string, string>>): Promise<void> {
  for (const [field, text] of Object.entries(texts)) await page.getByPlaceholder(field, { exact: true }).fill(text);
}

async function tick(page: Page): Promise<void> {
  for (const box of await page.getByRole('checkbox').all()) await box.locator('..').click();
}

/** Waits for the field, which appears once a code was sent. */
function typeCode(page: Page, code: string): Promise<void> {
  return page.locator('[autocomplete=one-time-code]').fill(code);
}

it('leads a client to an account at the partner broker', async () => {
  const page = await openHome();
  const sees = (text: string) => page.getByRole('heading', { name: text, exact: true }).last().waitFor();
  await openRoute(page, 'OpenAccountRouteWrapper');

  await press(page, 'Yes');
  await fill(page, { 'Last Name': 'Иванов', 'First Name': 'Иван', City: 'Москва', Email: 'ivan@mail.ru' });
  await tick(page);
  await press(page, 'Confirm');
  await typeCode(page, '12345');
  await sees('Account Opening Consent');
  await page.getByRole('button', { name: 'Continue', exact: true }).dblclick();
  await press(page, 'Continue');
  await page.frameLocator('iframe').getByRole('button', { name: 'Разрешить' }).click();

  await sees('Enter Personal Data');
  await page.getByPlaceholder('Date of Birth').click();
  await page.locator(':not([inert]) > div > button[aria-label]:enabled').last().click();
  await press(page, 'Apply');
  await fill(page, { 'Place of Birth as in Passport': 'Тула', TIN: '123456789012' });
  await page.getByPlaceholder('Registration address as in passport').click();
  await page.getByPlaceholder('Registration address as in passport').last().fill('Садовая 12');
  await press(page, '127006, г Москва, ул Садовая, д 12');
  await tick(page);
  await press(page, 'Confirm email');
  await typeCode(page, '123456');
  await press(page, 'Continue');
  await page.locator('#open_account_screen_personal_data_step_confirm_address_modal_ok_button').click();

  await sees('Check Your Data');
  await tick(page);
  await page.getByRole('button', { name: 'Continue', exact: true }).dblclick();
  await sees('Data Verification');
  await tick(page);
  await press(page, 'Continue');
  await tick(page);
  await press(page, 'Confirm');
  await typeCode(page, '12345');
  await sees('Ознакомление с информацией');
  await tick(page);
  await press(page, 'Get confirmation code');
  await typeCode(page, '12345');
  await sees('Conclusion of brokerage and custody agreements');
  await tick(page);
  await press(page, 'Confirm');
  await fill(page, { 'Кодовое слово': 'Байкал' });
  await press(page, 'Confirm');
  await typeCode(page, '12345');
  await sees('Congratulations, Иван!');
  await press(page, 'Continue');
  await sees('Main');
  expect(await page.getByText(/№ B\d+/).count()).toBe(1);
});

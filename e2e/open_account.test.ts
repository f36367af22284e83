import type { Locator, Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { openApp, serveApp, sizeOf, spoil } from './app';
import { press, readIntroduction, typePin } from './sign_in';

serveApp();

const PIN = '2580';

const loseAnswerTo = (match: string) => spoil({ match, drop: true });

async function choose(page: Page, field: string, choice: string): Promise<void> {
  await page.getByPlaceholder(field, { exact: true }).click();
  await press(page, choice);
}

async function chooseDay(page: Page, field: string, year: string): Promise<void> {
  await page.getByPlaceholder(field, { exact: true }).click();
  await page.locator('[aria-expanded=false]').click();
  await press(page, year);
  // The month still slides into its place.
  await page.waitForTimeout(500);
  const day = page.locator(':not([inert]) > div > button[aria-label]:enabled').last();
  // The test's click would first scroll a hidden month into view, which a finger does not.
  const { x = 0 } = (await day.boundingBox()) ?? {};
  expect(x).toBeGreaterThan(0);
  expect(x).toBeLessThan(sizeOf(page).width);
  await day.click();
  await press(page, 'Apply');
}

async function fill(page: Page, texts: Readonly<Record<string, string>>): Promise<void> {
  for (const [field, text] of Object.entries(texts)) await page.getByPlaceholder(field, { exact: true }).fill(text);
}

const WHITE = [255, 255, 255, 255];

/** The colour of a picture's first point. */
function colourOf(picture: Locator): Promise<number[]> {
  return picture.evaluate(async (shown: HTMLImageElement) => {
    await shown.decode();
    const context = document.createElement('canvas').getContext('2d') as CanvasRenderingContext2D;
    context.drawImage(shown, 0, 0);
    return [...context.getImageData(0, 0, 1, 1).data];
  });
}

it('leads someone new to an account on the home screen, also over a restart and lost answers', async () => {
  const page = await openApp();
  const sees = (text: string) => page.getByText(text, { exact: true }).waitFor();
  await readIntroduction(page);
  await press(page, 'Log in');
  await page.getByLabel('Phone Number').fill('+37499111222');
  await press(page, 'Next');
  await sees('Enter SMS code');
  await page.keyboard.type('12345');
  await fill(page, { 'Choose a password': 'Ararat2024', 'Confirm the password': 'Ararat2024' });
  await spoil({ match: 'POST https://login.velkor.example/client/users', delay: 1000, drop: true });
  await press(page, 'Next');
  // Nobody can choose another password while this one is being set.
  await page.locator('[inert]').getByPlaceholder('Choose a password').waitFor();
  await sees('Create a PIN');
  await typePin(page, PIN);
  await sees('Confirm PIN');
  await typePin(page, PIN);

  await press(page, 'Open account');
  await press(page, 'Send code');
  await fill(page, { 'Enter verification code': '123456' });
  const refusal = { match: '/register-login', status: 200, body: { passwordAccepted: false, warning: 'Too common' } };
  await spoil(refusal);
  await press(page, 'Next');
  await press(page, 'Change password');
  await sees('We will send an SMS code to your number');
  await press(page, 'Next');
  await sees('Enter SMS code');
  await page.keyboard.type('12345');
  await fill(page, { 'Choose a password': 'Sevan2025x', 'Confirm the password': 'Sevan2025x' });
  await press(page, 'Next');
  await sees('Password updated successfully!');
  await press(page, 'Next');
  await press(page, 'Proceed');
  await fill(page, { 'First name': 'Ani', 'Last name': 'Sargsyan', 'Issuing authority': 'Police' });
  await fill(page, { 'Document series and number (no spaces)': 'AN 123' });
  await sees('Spaces are not allowed');
  await choose(page, 'Gender', 'Female');
  await chooseDay(page, 'Date of birth', '1990');
  await chooseDay(page, 'Issue date', '2020');
  await chooseDay(page, 'Expiry date', '2040');
  await press(page, 'Next');
  await fill(page, { Region: 'Lori', City: 'Vanadzor' });

  // What is typed is stored once the client pauses.
  await page.waitForTimeout(500);
  await page.reload();
  await typePin(page, PIN);
  await press(page, 'Open account');
  await press(page, 'Proceed');
  await press(page, 'Next');
  for (const field of ['Citizenship', 'Country', 'Country of tax residence']) await choose(page, field, 'Armenia');
  await fill(page, { Street: 'Tigran Mets', House: '5', 'Postal code': '2001', 'Place of work': 'Museum' });
  await fill(page, { Position: 'Guide', 'Tax Identification Number (TIN)': '12345678' });
  await choose(page, 'Source of main income', 'Salary');
  await choose(page, 'Average annual income in USD', 'Less than $50,000');
  await choose(page, 'Are you a US tax resident?', 'No');
  await press(page, 'Next');

  await press(page, 'Upload document');
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'Choose from gallery');
  const clear = await page.evaluate(() => document.createElement('canvas').toDataURL().split(',')[1] as string);
  const buffer = Buffer.from(clear, 'base64');
  await (await chooser).setFiles({ name: 'passport.png', mimeType: 'image/png', buffer });
  expect(await colourOf(page.locator('img[src^=blob]'))).toEqual(WHITE);
  await press(page, 'Next');
  await sees('Data you entered');
  await page.getByRole('textbox', { name: 'Issuing authority' }).last().fill('001');
  await press(page, 'Confirm');
  await press(page, 'Allow camera access');
  await press(page, 'Next');
  await fill(page, { Email: 'ani@mail.example' });
  await press(page, 'Send code');
  await fill(page, { 'Verification code': '123456' });
  await press(page, 'Next');
  await press(page, 'Sign');
  await sees('Enter SMS code');
  await loseAnswerTo('POST https://api.velkor.example/cloud/connections');
  await page.keyboard.type('123456');
  await sees('Step 8 – Verification completed');
  await page.getByText(/№ V\d+01/).waitFor();
});

import { readFile } from 'node:fs/promises';
import { expect, it } from 'vitest';
import { openApp, serveApp, spoil } from './app';
import { press, readIntroduction } from './sign_in';

serveApp();

it('leads through captcha and SMS code to the password, and logs neither', async () => {
  const page = await openApp();
  const sees = (text: string) => page.getByText(text, { exact: true }).waitFor();
  await readIntroduction(page);
  await press(page, 'Log in');
  await page.getByLabel('Phone Number').fill('+37477123456');
  const refusal = { match: '/otp/send', status: 400, body: { code: 1008, message: 'refused' } };
  await spoil(refusal);
  await press(page, 'Next');
  await sees('Verification failed. Please try again.');
  await press(page, 'Next');

  await sees('Enter SMS code');
  await page.keyboard.type('54321');
  await sees('Invalid code');
  await page.getByLabel('Enter SMS code').fill('12345');
  await sees('Enter password');

  await press(page, "Can't log in?");
  const download = page.waitForEvent('download');
  await press(page, 'Download logs');
  await sees('Logs saved');
  const log = await readFile(await (await download).path(), 'utf8');
  expect(log).toContain('"cf-turnstile-response": "***"');
  expect(log).not.toMatch(/"(54321|12345|passed)"/);
});

it('goes back by one page for two quick taps', async () => {
  const page = await openApp();
  await readIntroduction(page);
  await press(page, 'Log in');
  await page.getByLabel('Phone Number').fill('+37477123456');
  await press(page, 'Next');
  await page.getByText('Enter SMS code').waitFor();
  const back = page.getByRole('button', { name: 'Back' }).last();
  await back.click({ trial: true });
  const { x = 0, y = 0 } = (await back.boundingBox()) ?? {};
  for (const delay of [100, 500]) {
    await page.touchscreen.tap(x + 10, y + 10);
    await page.waitForTimeout(delay);
  }
  await page.getByLabel('Phone Number').click({ trial: true });
});

import { expect, it } from 'vitest';
import { openApp, serveApp } from './app';
import { press, readIntroduction } from './sign_in';

serveApp();

it('leaves the page as large as it was when the keyboard takes half of the window', async () => {
  const page = await openApp();
  await readIntroduction(page);
  await press(page, 'Log in');
  const field = page.getByRole('textbox');
  await field.tap();
  const before = await field.boundingBox();
  await page.setViewportSize({ width: 390, height: 440 });
  await field.fill('+37477123456');
  expect(await field.boundingBox()).toEqual(before);
  const next = page.getByRole('button', { name: 'Next', exact: true });
  await expect.poll(async () => (await next.boundingBox())?.y).toBeGreaterThan(350);
  expect((await next.boundingBox())?.y).toBeLessThan(400);
  await next.tap();
  await page.getByText('Enter SMS code').waitFor();
});

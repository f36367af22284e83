import { expect, it, vi } from 'vitest';
import { serveApp, spoil } from './app';
import { openHome, press } from './sign_in';

serveApp();

it('finds an instrument, watches its price, sets an alert, and keeps it among the favourites', async () => {
  const page = await openHome();
  await press(page, 'Markets');

  const leaders = page.locator('section', { hasText: 'Market leaders' }).last();
  await leaders.getByText('%').first().waitFor();
  const before = await leaders.innerText();
  await vi.waitUntil(async () => (await leaders.innerText()) !== before, 10_000);

  await page.getByPlaceholder('Search').click();
  await page.getByPlaceholder('Search by ticker or name').fill(' tastemaker');
  await page.getByText('1 instrument', { exact: true }).waitFor();
  await page.getByRole('button', { name: 'Tastemaker Brands' }).click();

  await page.getByRole('button', { name: 'Notifications' }).last().click();
  const field = (name: RegExp) => page.getByRole('textbox', { name });
  const [price, percent] = [field(/^Price/), field(/^Change/)];
  await percent.fill('-10');
  expect(await price.inputValue()).toMatch(/^\d+\.\d\d$/);
  await spoil({ match: 'POST https://api.velkor.example/marketdata/pricealerts', delay: 1000 });
  await press(page, 'Create notification');
  await page.locator('[role=dialog] [inert] input').first().waitFor();
  await page.getByText('Notification created').waitFor();
  await press(page, 'Favorites');
  await page.locator('#back').last().click();
  await page.getByText('1 instrument', { exact: true }).hover();
  await page.locator('#back').last().click();

  await press(page, 'Favorites');
  await page.getByText('6 instruments').waitFor();
  const row = page.getByRole('listitem').filter({ hasText: 'Tastemaker Brands' });
  await row.hover({ position: { x: 300, y: 40 } });
  await page.mouse.down();
  await page.mouse.move(100, 0, { steps: 5 });
  await page.mouse.up();
  await page.getByText('5 instruments').waitFor();
  expect(await row.count()).toBe(0);
});

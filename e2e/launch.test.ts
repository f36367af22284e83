import { expect, it, vi } from 'vitest';
import { callBackend, openApp, pageErrors, serveApp, spoil } from './app';
import { launchBrowser } from './browser';
import { press, readIntroduction } from './sign_in';

// Not in the oldest web view: it does not load a failed script again, and reports forbidden ones late.
serveApp({}, launchBrowser);

it('starts with the logo on black', async () => {
  const page = await openApp();
  // The introduction would soon cover the logo.
  await page.clock.install({ time: 0 });
  await page.clock.pauseAt(1000);
  await page.reload();
  await page.getByRole('main').getByAltText('VELKOR.INVEST').waitFor();
  expect(await page.evaluate(() => getComputedStyle(document.body).backgroundColor)).toBe('rgb(0, 0, 0)');
});

it('forgets a client whose secrets the phone has lost', async () => {
  const page = await openApp();
  // The first start removes these entries, too. It must not do so between the next two steps.
  await page.getByRole('button', { name: 'Next' }).waitFor();
  const kept = () => page.evaluate(() => Object.keys(localStorage).filter((key) => /biometrics|cardPayment/.test(key)));
  await page.evaluate(() => {
    for (const key of ['biometrics_key', 'cardPayment']) localStorage.setItem(`CapacitorStorage.${key}`, '{}');
  });
  expect(await kept()).toHaveLength(2);
  await page.reload();
  await page.getByRole('button', { name: 'Next' }).waitFor();
  await vi.waitUntil(async () => (await kept()).length === 0);
});

it('offers to try again when a part of it does not arrive', async () => {
  const page = await openApp();
  for (const part of ['**/settings.json', '**/login_screen*']) await page.route(part, (route) => route.abort());
  await page.reload();
  const refresh = page.getByRole('link', { name: 'Refresh' });
  await refresh.waitFor();
  expect(pageErrors.splice(0)).toEqual(['Failed to fetch']);
  await page.unroute('**/settings.json');
  await refresh.click();
  await readIntroduction(page);
  await press(page, 'Log in');
  await page.getByText('Something went wrong').waitFor();
  await page.unroute('**/login_screen*');
  await press(page, 'Refresh');
  await page.getByLabel('Phone Number').waitFor();
});

it('runs no script but its own', async () => {
  const page = await openApp();
  await page.evaluate(() => document.body.insertAdjacentHTML('beforeend', '<b onclick="steal()">Tap</b>'));
  await vi.waitUntil(() => pageErrors.length > 0);
  expect(pageErrors.splice(0)).toEqual([expect.stringContaining('script-src-attr')]);
});

it('has the sandbox answer for its backends, and spoil an answer when asked', async () => {
  const health = () => callBackend('GET', 'https://sandbox.velkor.example/health');
  expect(await health()).toMatchObject({ status: 200, data: { status: 'ok' } });
  await spoil({ match: '/health', status: 503 });
  expect((await health()).status).toBe(503);
  expect((await health()).status).toBe(200);
});

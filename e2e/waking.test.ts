import type { Page } from 'playwright-core';
import { it } from 'vitest';
import { serveApp } from './app';
import { openHome, openStrategy, press } from './sign_in';

serveApp();

/** Wakes the app after nine minutes, too few for the PIN, and waits until it has asked a backend for `path`. */
function wake(page: Page, path: string): Promise<void> {
  return page.evaluate(async (wanted) => {
    const { fetch, phoneClock = performance } = globalThis;
    const asked = new Promise<void>((resolve) => {
      globalThis.fetch = async (server, request) => {
        const text = await new Response(request?.body).text();
        if (text.includes(wanted)) resolve();
        return fetch(server, request);
      };
    });
    const turn = (hidden: boolean) => {
      Object.defineProperty(document, 'hidden', { configurable: true, value: hidden });
      document.dispatchEvent(new Event('visibilitychange'));
    };
    turn(true);
    globalThis.phoneClock = { now: () => phoneClock.now() + 9 * 60_000 };
    turn(false);
    await asked;
    globalThis.fetch = fetch;
  }, path);
}

it('loads the figures of the open page anew when the phone wakes up', async () => {
  const page = await openHome();
  await wake(page, '/cloud/accounts?');

  await press(page, 'Requests');
  await page.getByRole('heading', { name: 'Requests' }).waitFor();
  await wake(page, '/cloud/orders?');
  await press(page, 'Back');

  await press(page, 'Settings');
  await press(page, 'Conversion');
  await page.getByText('I confirm that I instruct').waitFor();
  await wake(page, '/marvex/rate?');
  await press(page, 'Back');

  await openStrategy(page, 'First Steps');
  await page.getByText('About the Portfolio').waitFor();
  await wake(page, '/equitypct');
  await press(page, 'Back');

  await press(page, 'Markets');
  await page.locator('section', { hasText: 'Market leaders' }).last().getByText('%').first().waitFor();
  await wake(page, 'orderby=changepct');
  await press(page, 'Favorites');
  await page.getByText('5 instruments').waitFor();
  await wake(page, '/snapshots?symbols=');
  await press(page, 'Back');
  await press(page, 'Details');
  await press(page, 'Buy');
  await page.getByText('You can buy up to').waitFor();
  await wake(page, '/snapshot"');
});

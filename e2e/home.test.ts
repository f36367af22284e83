import { it, vi } from 'vitest';
import { serveApp, sizeOf, spoil } from './app';
import { openHome } from './sign_in';

serveApp();

type Point = readonly [x: number, y: number];

it('shows accounts that follow the market, one at a time, hides what they are worth, and refreshes', async () => {
  const page = await openHome();

  const card = page.locator(':not([inert]) > article', { hasText: '№' });
  const sees = (text: RegExp) => card.filter({ hasText: text }).waitFor();
  await sees(/V10448201.+\d \$/);
  const left = async () => (await card.boundingBox())?.x;
  const place = await left();
  /** Swipes, and waits until the card in sight is at rest. */
  async function swipe(from: Point, to: Point): Promise<void> {
    await page.mouse.move(...from);
    await page.mouse.down();
    await page.mouse.move(...to, { steps: 5 });
    await page.mouse.up();
    await vi.waitUntil(async () => (await left()) === place, 10_000);
  }

  const balance = () => card.getByRole('strong').innerText();
  const before = await balance();
  await vi.waitUntil(async () => (await balance()) !== before, 10_000);

  await swipe([300, 150], [100, 150]);
  await sees(/V10448203.+\d Dram/);
  await card.getByRole('button', { name: 'Hide balance' }).click();
  await sees(/V10448203.+\*{4} Dram/);
  const { width, height } = sizeOf(page);
  await page.setViewportSize({ width: height, height: width });
  await sees(/V10448203/);
  await page.setViewportSize({ width, height });
  await sees(/V10448203/);
  await swipe([100, 150], [300, 150]);
  await sees(/V10448201.+\*{4} \$/);

  // A failed refresh says so, and leaves everything as it is.
  const failure = { match: '/cloud/accounts', status: 500 };
  await spoil(failure);
  await swipe([200, 150], [200, 300]);
  await page.getByRole('alert').waitFor();
  await card.getByRole('button', { name: 'Show balance' }).click();
  const stale = await balance();
  await vi.waitUntil(async () => (await balance()) !== stale, 10_000);
});

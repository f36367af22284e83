import { it } from 'vitest';
import { openApp, serveApp } from './app';
import { choosePin, press, readIntroduction, signIn, typePin } from './sign_in';

serveApp();

it('unlocks with the chosen PIN, signs out after five wrong ones, and forgets it when asked', async () => {
  const page = await openApp();
  const seesHome = () => page.getByRole('heading', { name: 'Main' }).waitFor();
  const seesLogin = () => page.getByRole('button', { name: 'Log in' }).waitFor();
  /** The last entry is answered, and its dots are empty. */
  const isAsked = () => page.locator('[aria-valuenow="0"]').waitFor();

  await readIntroduction(page);
  await signIn(page);
  await choosePin(page, '1234');
  await page.reload();
  await typePin(page, '1234');
  await seesHome();

  await page.reload();
  for (const pin of ['4321', '1243', '0000', '1111', '2222']) {
    await isAsked();
    if (pin === '0000') await page.reload();
    await typePin(page, pin);
  }
  // A tap takes the banner away from the button that it covers.
  await page.getByText('Too many incorrect PIN attempts. Please sign in again').click();

  await signIn(page);
  await choosePin(page, '1234');
  await page.reload();
  await press(page, 'Back');
  await press(page, 'Confirm');
  await seesLogin();
  await page.reload();
  await seesLogin();
}, 120_000);

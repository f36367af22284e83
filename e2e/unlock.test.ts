import { expect, it } from 'vitest';
import { newPhone, serveApp } from './app';
import { press, readIntroduction, signIn, typePin } from './sign_in';

serveApp();

it('unlocks with the chosen PIN, signs out after five wrong ones, and forgets it when asked', async () => {
  const { page, errors } = await newPhone();
  const sees = (text: string) => page.getByText(text).waitFor();
  const seesHome = () => page.getByRole('heading', { name: 'Main' }).waitFor();
  const seesLogin = () => page.getByRole('button', { name: 'Log in' }).waitFor();
  /** The last entry is answered, and its dots are empty. */
  const isAsked = () => page.locator('[aria-valuenow="0"]').waitFor();

  async function choosePin() {
    await typePin(page, '1234');
    await sees('Confirm PIN');
    await typePin(page, '1234');
    await seesHome();
    await page.reload();
    await sees('Enter PIN');
  }

  await readIntroduction(page);
  await signIn(page);
  await choosePin();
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
  await choosePin();
  await press(page, 'Back');
  await press(page, 'Confirm');
  await seesLogin();
  await page.reload();
  await seesLogin();
  expect(errors).toEqual([]);
}, 120_000);

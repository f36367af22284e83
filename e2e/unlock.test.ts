import { expect, it } from 'vitest';
import { newPhone, serveApp } from './app';
import { press, readIntroduction, signIn, typePin } from './sign_in';

serveApp();

it('unlocks with the chosen PIN, signs out after five wrong ones, and forgets it when asked', async () => {
  const { page, errors } = await newPhone();
  const sees = (text: string) => page.getByText(text).waitFor();
  const seesHome = () => page.getByRole('heading', { name: 'Main' }).waitFor();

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
  for (const pin of ['4321', '1243']) {
    await typePin(page, pin);
    await sees('PIN does not match, please try again');
  }
  await page.reload();
  for (const pin of ['0000', '1111', '2222']) await typePin(page, pin);
  await sees('Too many incorrect PIN attempts. Please sign in again');

  await signIn(page);
  await choosePin();
  await press(page, 'Back');
  await press(page, 'Confirm');
  await page.reload();
  await page.getByRole('button', { name: 'Log in' }).waitFor();
  expect(errors).toEqual([]);
});

import { expect, it } from 'vitest';
import { callBackend, newPhone, serveApp } from './app';
import { press, readIntroduction, signIn, typePin } from './sign_in';

serveApp();

it('unlocks with the chosen PIN, signs out after five wrong ones, and forgets it when asked', async () => {
  const { page, errors } = await newPhone();
  const sees = (text: string) => page.getByText(text).waitFor();

  /** Types the right PIN, and stops at the check that follows it. */
  async function typeRightPin() {
    const trouble = { match: '/cloud/connections', status: 500 };
    await callBackend('POST', 'https://sandbox.velkor.example/trouble', trouble);
    await typePin(page, '1234');
    await sees('Something went wrong');
  }

  async function choosePin() {
    await typePin(page, '1234');
    await sees('Confirm PIN');
    await typeRightPin();
    await page.reload();
    await sees('Enter PIN');
  }

  await readIntroduction(page);
  await signIn(page);
  await choosePin();
  await typeRightPin();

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

import type { Page } from 'playwright-core';
import { it } from 'vitest';
import { serveApp, spoil } from './app';
import { openHome, press } from './sign_in';

serveApp();

/** Taps a link in the chat, and waits until its file is shown. */
async function openFile(page: Page, link: string): Promise<void> {
  const file = page.waitForEvent('popup');
  await page.frameLocator('iframe').getByRole('link', { name: link }).click();
  await (await file).close();
}

it('answers questions, chats, and finds out which risk suits the client', async () => {
  const page = await openHome();

  await press(page, 'Help');
  await page.getByRole('button', { name: 'User Guide' }).first().click();
  await press(page, 'How do I hide my balance?');
  await page.getByText('Tap the eye').waitFor();
  for (const _ of ['the answer', 'the questions']) await press(page, 'Back');

  await page.locator('#chat').click();
  const chat = page.frameLocator('iframe');
  await chat.getByLabel('Message').fill('What does it cost?');
  await chat.getByRole('button', { name: 'Send' }).click();
  await openFile(page, 'Rates');
  await openFile(page, 'Your statement');
  await press(page, 'Back');

  await press(page, 'Profile');
  await spoil({ match: '/risk-profile', status: 500 });
  await press(page, 'Investment Profile Balanced');
  await page.getByText('The server returned an error').waitFor();
  await press(page, 'Edit profile');
  await press(page, 'Back');
  await page.getByText('You accept small losses').waitFor();
  await press(page, 'Edit profile');
  await page.getByText('Up to a year', { exact: true }).click();
  await press(page, 'Back');
  await press(page, 'Edit profile');
  await press(page, 'Send');
  await page.getByText('This field is required').waitFor();
  for (const answer of ['Longer than three years', 'Buy more', 'Shares']) {
    await page.getByText(answer, { exact: true }).click();
    await press(page, 'Send');
  }
  await page.getByRole('textbox', { name: 'What is your occupation?' }).fill('Baker');
  await press(page, 'Send');
  await press(page, 'Confirm');
  await page.getByText('Enter SMS code').waitFor();
  await page.keyboard.type('123456');
  await press(page, 'Confirm');
  await press(page, 'Investment Profile Aggressive');
  await page.getByText('You accept large losses').waitFor();
  await press(page, 'Back');

  await page.locator('#reports').click();
  await press(page, 'Download report');
  await page.getByText('The report will be sent to armen@mail.example').waitFor();
});

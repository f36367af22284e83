import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import type { FilesPlugin } from '~/platform/files';
import type { WebViewPlugin } from '~/platform/web_view';
import { serveApp } from './app';
import { openHome, press } from './sign_in';

serveApp();

interface Phone {
  readonly Capacitor: { readonly Plugins: { readonly Files: FilesPlugin; readonly OutsidePages: WebViewPlugin } };
}

/** What the phone keeps of a client outside the app's own storage: cookies of other sites' pages, and a document. */
function keptByPhone(page: Page): Promise<unknown[]> {
  return page.evaluate(async () => {
    const { Files, OutsidePages } = (window as unknown as Phone).Capacitor.Plugins;
    const { cookies } = await OutsidePages.cookies({ url: 'https://help.orvane.example' });
    const { data } = await Files.readDocument({ name: 'passport.jpg' });
    return [cookies, data];
  });
}

it('shows every open page in the chosen language, and forgets the client who logs out', async () => {
  const page = await openHome();
  const sees = (text: string) => page.getByText(text).filter({ visible: true }).first().waitFor();

  await press(page, 'Profile');
  await press(page, 'Contracts');
  await sees('№BR104482');
  await press(page, 'Back');
  await press(page, 'Language English');
  await press(page, 'Русский');
  await press(page, 'Select');
  await sees('Договоры');
  await sees('Сбалансированный');
  await press(page, 'Главная');
  await sees('Первые шаги');
  await press(page, 'Поддержка');
  await page.locator('#chat').click();
  await page.frameLocator('iframe').getByLabel('Сообщение').waitFor();
  await press(page, 'Назад');

  await page.evaluate(async () => {
    const { Files } = (window as unknown as Phone).Capacitor.Plugins;
    await Files.writeDocument({ name: 'passport.jpg', data: btoa('photo') });
  });
  expect(await keptByPhone(page)).toEqual(['visitor=known', btoa('photo')]);
  await press(page, 'Профиль');
  await press(page, 'Выйти');
  await press(page, 'Подтвердить');
  await page.getByRole('button', { name: 'Войти' }).waitFor();
  expect(await keptByPhone(page)).toEqual(['', undefined]);
  await page.reload();
  await page.getByRole('button', { name: 'Войти' }).waitFor();
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toMatch(/Armen|77123456|V104/);
});
